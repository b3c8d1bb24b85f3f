using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>A ticket of paper: a place for a badge on the left, words in the middle, and on the right a stub when there is something to give.</summary>
public sealed class Ticket : Component
{
    public const string Pictures = "pictures/tickets";
    public const float BadgeWidth = 221;
    public const float StubWidth = 247;

    /// <summary>Width of the place for the badge on a small ticket.</summary>
    public const float SmallBadgeWidth = 132;

    private Image frame = null!;
    private Image face = null!;
    private Image badgePart = null!;
    private Image stub = null!;

    public bool HasStub
    {
        get => stub.Object.ActiveSelf;
        set
        {
            Cut(value ? "long" : "short");
            stub.Object.SetActive(value);
        }
    }

    /// <summary>Gives an object the looks of a ticket. What is added to it later lies on the paper.</summary>
    public static Ticket AddTo(SceneObject holder) => Make(holder, "left", BadgeWidth, static ticket =>
    {
        ticket.stub = AddPart(ticket, "right");
        ticket.stub.Rect.Stretch(new Vector2(1, 0), Vector2.One, left: -StubWidth);
        ticket.HasStub = false;
    });

    /// <summary>One without a stub, from a height of 96 on.</summary>
    public static Ticket AddSmallTo(SceneObject holder) => Make(holder, "newsLeft", SmallBadgeWidth, static ticket => ticket.Cut("news"));

    public void Paint(Color left, Color middle, Color right) => (badgePart.Color, face.Color, stub.Color) = (left, middle, right);

    private static Ticket Make(SceneObject holder, string left, float leftWidth, Action<Ticket> finish) => holder.Add<Ticket>(ticket =>
    {
        (ticket.frame, ticket.face, ticket.badgePart) = (AddPart(ticket), AddPart(ticket), AddPart(ticket, left));
        ticket.badgePart.Rect.Stretch(Vector2.Zero, new Vector2(0, 1), right: -leftWidth);
        (ticket.badgePart.Color, ticket.face.Color) = (PaperColors.Violet, PaperColors.Paper);
        finish(ticket);
    });

    private static Image AddPart(Ticket ticket, string? picture = null)
    {
        var part = ticket.Object.Child("paper");
        part.Rect.Fill();
        return part.Add<Image>(image =>
        {
            image.Type = ImageType.NineParts;
            image.Sprite = picture == null ? null : Find(picture);
        });
    }

    private static Sprite Find(string picture) => World.Current.Content.GetSprite($"{Pictures}#{picture}");

    private void Cut(string shape) => (frame.Sprite, face.Sprite) = (Find(shape), Find(shape + "Face"));
}

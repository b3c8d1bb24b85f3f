using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A ware on the shelf: its icon, and whether it is locked, chosen or in use.</summary>
public class WareCell : Component
{
    private static readonly Color Faded = Color.White.WithAlpha(0.55f);

    /// <summary>Where the cell stands, and how much higher it does when it is chosen. Canvas units.</summary>
    public float stand;
    public float lift = 24;

    public WareSelect shelf = null!;
    public Image image = null!;
    public RoundBox paper = null!;

    /// <summary>What moves when the cell is chosen.</summary>
    public UiRect sheet = null!;
    public SceneObject gLock = null!;
    public SceneObject gInUse = null!;

    /// <summary>What it costs; only on cells that have room for it.</summary>
    public SceneObject? gPrice;
    public Text? priceText;
    public SceneObject? gFree;
    public SceneObject? gEvent;
    public Text? label;
    public Text? nameText;

    public Ware ware = null!;

    public void Show(Ware shown)
    {
        ware = shown;
        ShowPictures();
        priceText?.SetNumber(shown.Coin);
        UpdateStatus();
    }

    public void OnClick() => shelf.OnCellClick(ware);

    public void UpdateStatus()
    {
        var offer = shelf.GetOffer(ware);
        var (isOpen, isChosen) = (offer is WareOffer.None or WareOffer.Use, ware == shelf.Current);
        gLock.SetActive(!isOpen);
        gInUse.SetActive(offer == WareOffer.None);
        gPrice?.SetActive(offer == WareOffer.Price);
        gFree?.SetActive(offer == WareOffer.Break);
        gEvent?.SetActive(offer is WareOffer.Event or WareOffer.EventOnly);
        Fade(isOpen || isChosen ? Color.White : Faded);
        Paint(isChosen, isOpen);
        sheet.AnchoredPosition = sheet.AnchoredPosition with { Y = stand + (isChosen ? lift : 0) };
    }

    protected virtual void ShowPictures()
    {
        image.Sprite = ware.Icon;
        image.Enabled = ware.Icon != null;
        label?.Content = ware.Label;
        nameText?.Content = ware.Name;
    }

    protected virtual void Paint(bool isChosen, bool isOpen) =>
        paper.Color = isChosen ? PaperColors.Amber : isOpen ? PaperColors.Paper : PaperColors.Grey;

    protected virtual void Fade(Color color) => image.Color = color;
}

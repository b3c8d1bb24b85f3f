/*
 * Builds the support box and its two forms on three canvases, and the small button that opens the
 * box. Build runs first and returns the controller; AddButton takes that controller and ties its
 * button to Open. On every canvas the component sits on the container's parent, while the
 * container is handed to it as a field. Both forms are put together from AddForm, AddField and
 * AddWide, so a change to one of these shows in both.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Support;

/// <summary>How customer support looks: the game's places on the web, and two forms.</summary>
public static class SupportScreen
{
    /// <summary>The way in, on a screen's page; not there while the services are off.</summary>
    public static Button AddButton(SceneObject page, CustomerSupportController screen)
    {
        var button = Paper.SmallPill(page, "Tell us", PillKind.Back, onClick: screen.Open);
        button.Sound = ButtonSoundType.se_bt_ok;
        button.Object.Add<CustomerSupportButton>();
        return button;
    }

    public static CustomerSupportController Build()
    {
        // Filled in by the callback below. MakeCanvas has to run it before it returns, because the
        // lines after the call already use the screen.
        CustomerSupportController screen = null!;
        PopupBox.MakeCanvas("Support", container =>
        {
            // The component comes first, since Close and the other handlers are bound to this very
            // instance while the buttons are made.
            screen = container.Parent!.Add<CustomerSupportController>();
            screen.container = container;
            var box = PopupBox.AddClosingBox(container, screen.Close);
            PopupBox.AddTitle(box, "TELL US");
            PopupBox.AddMessage(box, "What do you miss? What do you love?");
            AddLinks(box, screen);
            AddWide(box, PillKind.Onward, "FEEDBACK", screen.ShowFeedbackScreen);
            AddWide(box, PillKind.Again, "NEWS BY E-MAIL", screen.ShowSubmitEmailScreen);
        });
        // The forms are made after the buttons that lead to them were bound, so both fields must
        // be set before the screen is handed out.
        screen.submitEmailUI = BuildEmailForm();
        screen.submitFeedbackUI = BuildFeedbackForm();
        return screen;
    }

    /// <summary>Only places that have an address.</summary>
    private static void AddLinks(SceneObject box, CustomerSupportController screen)
    {
        (string Caption, string Address, Action Open)[] links =
        [
            ("CHAT", GameConstants.CSDISU, screen.OnClickChat), ("FRIENDS", GameConstants.CSFBU, screen.OnClickSocial),
            ("CLIPS", GameConstants.CSTTU, screen.OnClickClips), ("FILMS", GameConstants.CSYTU, screen.OnClickVideo),
        ];
        // Filtering comes before pairing, so a missing address leaves no gap. With all four the
        // rows are CHAT, FRIENDS and CLIPS, FILMS; without the one for CHAT they are FRIENDS,
        // CLIPS and then FILMS alone. With none, no row is made.
        foreach (var pair in links.Where(static link => link.Address.Length > 0).Chunk(2))
        {
            var row = PopupBox.AddRow(box);
            foreach (var link in pair)
            {
                var button = PopupBox.AddButton(row, PillKind.Back, link.Caption);
                button.Sound = ButtonSoundType.se_bt_ok;
                button.OnClick.Add(link.Open);
            }
        }
    }

    private static SubmitEmailUI BuildEmailForm()
    {
        SubmitEmailUI form = null!;
        PopupBox.MakeCanvas("SubmitEmail", container =>
        {
            form = container.Parent!.Add<SubmitEmailUI>();
            var box = AddForm(container, form, "NEWS BY E-MAIL", "We write when the fair has something new, and never otherwise.");
            form.emailInput = AddField(box, "Your e-mail address");
            form.sendButton = AddWide(box, PillKind.Onward, "SEND", form.OnSubmitEmail);
        });
        return form;
    }

    private static SubmitFeedbackUI BuildFeedbackForm()
    {
        SubmitFeedbackUI form = null!;
        PopupBox.MakeCanvas("SubmitFeedback", container =>
        {
            form = container.Parent!.Add<SubmitFeedbackUI>();
            var box = AddForm(container, form, "FEEDBACK", "Say it in your own words.");
            // The choices are the member names of FeedbackType in the order of their values, so
            // renaming a member changes what the player reads.
            form.feedbackType = PaperControls.Selector(box, Enum.GetNames<FeedbackType>());
            form.feedbackType.Object.Rect.Size = new(800, 110);
            form.feedbackInput = PaperControls.Page(box, "What you want to tell us", new(800, 320));
            form.feedbackInput.MaxLength = 1000;
            form.emailInput = AddField(box, "Your e-mail address");
            form.sendButton = AddWide(box, PillKind.Onward, "SEND", form.OnSubmitFeedback);
        });
        return form;
    }

    private static SceneObject AddForm(SceneObject container, SupportForm form, string title, string message)
    {
        form.container = container;
        var box = PopupBox.AddClosingBox(container, form.Hide);
        PopupBox.AddTitle(box, title);
        PopupBox.AddMessage(box, message);
        return box;
    }

    private static TextField AddField(SceneObject box, string placeholder)
    {
        var field = PaperControls.Field(box, placeholder, icon: null);
        field.Rect.Size = new(800, 120);
        return field;
    }

    private static Button AddWide(SceneObject box, PillKind kind, string caption, Action onClick)
    {
        var button = Paper.Pill(box, caption, kind, onClick);
        // Only the width is replaced; the height stays as Paper.Pill made it.
        button.Rect.Size = button.Rect.Size with { X = 800 };
        return button;
    }
}

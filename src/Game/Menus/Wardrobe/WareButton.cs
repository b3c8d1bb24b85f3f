using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>The one button of a shelf: use, a price, a break or the way to an event, and what is to be known about it.</summary>
public sealed class WareButton : Component
{
    public Button use = null!;
    public Text useText = null!;
    public Button price = null!;
    public Text priceText = null!;
    public Button free = null!;
    public Button toEvent = null!;

    /// <summary>Stands in place of the button where there is nothing to press.</summary>
    public Text guide = null!;

    /// <summary>Stands below the button.</summary>
    public Text terms = null!;

    public void Show(WareOffer offer, int coin, string useWord, string guideLine)
    {
        use.Object.SetActive(offer == WareOffer.Use);
        price.Object.SetActive(offer == WareOffer.Price);
        free.Object.SetActive(offer == WareOffer.Break);
        toEvent.Object.SetActive(offer == WareOffer.Event);
        useText.Content = useWord;
        (guide.Content, terms.Content) = offer is WareOffer.None or WareOffer.EventOnly ? (guideLine, "") : ("", guideLine);
        priceText.SetNumber(coin);
    }
}

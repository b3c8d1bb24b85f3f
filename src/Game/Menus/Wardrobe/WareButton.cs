using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>The one button of a shelf: use, a price, a break or the way to an event. Where there is nothing to press, a line may tell why.</summary>
public sealed class WareButton : Component
{
    public Button use = null!;
    public Text useText = null!;
    public Button price = null!;
    public Text priceText = null!;
    public Button free = null!;
    public Button toEvent = null!;
    public Text guide = null!;

    public void Show(WareOffer offer, int coin, string useWord, string guideLine)
    {
        use.Object.SetActive(offer == WareOffer.Use);
        price.Object.SetActive(offer == WareOffer.Price);
        free.Object.SetActive(offer == WareOffer.Break);
        toEvent.Object.SetActive(offer == WareOffer.Event);
        (useText.Content, guide.Content) = (useWord, guideLine);
        priceText.SetNumber(coin);
    }
}

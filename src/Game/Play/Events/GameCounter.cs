using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Events;

/// <summary>A count on the screen, which fires a trigger when it comes into a range.</summary>
public sealed class GameCounter : Component
{
    public string counterID = "";
    public Text? counterText;
    public float currentCount;
    public string prefixCounterText = "";
    public string afterFixCounterText = "";

    /// <summary>Added to what is shown, not to what is compared.</summary>
    public float offsetCountDisplay;
    public List<GameCounterEvent> listEvents = [];

    /// <summary>Sets the count without firing anything.</summary>
    [HookCall]
    public void SetCount(float value)
    {
        currentCount = value;
        if (counterText != null)
            counterText.Content = prefixCounterText + (currentCount + offsetCountDisplay).ToString(CultureInfo.InvariantCulture) + afterFixCounterText;
    }

    /// <summary>Goes on by an amount, or back, and fires the first event whose range holds the new count.</summary>
    [HookCall]
    public void Count(float amount)
    {
        SetCount(currentCount + amount);
        listEvents.Find(range => range.countMin <= currentCount && currentCount <= range.countMax)?.trigger?.Trigger();
    }
}

/// <summary>What a counter fires between two counts, both included.</summary>
public sealed class GameCounterEvent : ICopied
{
    public float countMin;
    public float countMax;
    public DoTrigger? trigger;
}

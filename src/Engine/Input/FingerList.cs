using System.Collections;

namespace Quadrille.Engine;

/// <summary>The fingers of one frame: first those that stay on the screen, then who came and went, in the order of time.</summary>
/// <remarks>A quick finger stands in it more than once: a double tap within a frame is began, ended, began.</remarks>
public sealed class FingerList : IReadOnlyList<Finger>
{
    private readonly List<Finger> fingers = [];
    private readonly List<Finger> staying = [];

    public int Count => fingers.Count;

    public Finger this[int place] => fingers[place];

    public List<Finger>.Enumerator GetEnumerator() => fingers.GetEnumerator();

    IEnumerator<Finger> IEnumerable<Finger>.GetEnumerator() => fingers.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => fingers.GetEnumerator();

    /// <summary>Begins a frame in which all fingers rest until something is taken in.</summary>
    internal void Begin()
    {
        fingers.Clear();
        fingers.AddRange(staying);
        for (var i = 0; i < staying.Count; i++)
            staying[i] = staying[i] with { Phase = FingerPhase.Stationary };
    }

    internal void Take(in Finger finger)
    {
        var place = PlaceIn(staying, finger.Index);
        if (finger.Phase == FingerPhase.Began)
            Came(finger, place);
        else if (place >= 0 && finger.Phase is FingerPhase.Ended or FingerPhase.Cancelled)
            Went(finger, place);
        else if (place >= 0 && finger.Position != staying[place].Position)
            Moved(finger, place);
    }

    private static int PlaceIn(List<Finger> list, int index)
    {
        for (var place = list.Count - 1; place >= 0; place--)
        {
            if (list[place].Index == index)
                return place;
        }
        return -1;
    }

    private void Came(in Finger finger, int place)
    {
        if (place >= 0)
            Went(finger with { Phase = FingerPhase.Cancelled }, place);
        fingers.Add(finger);
        staying.Add(finger with { Phase = FingerPhase.Stationary });
    }

    private void Went(in Finger finger, int place)
    {
        staying.RemoveAt(place);
        var shown = PlaceIn(fingers, finger.Index);
        if (fingers[shown].Phase != FingerPhase.Began)
            fingers.RemoveAt(shown);
        fingers.Add(finger);
    }

    private void Moved(in Finger finger, int place)
    {
        var shown = PlaceIn(fingers, finger.Index);
        // A finger that came in this frame shows where it came down; its way from there belongs to the next frame.
        var isNew = fingers[shown].Phase == FingerPhase.Began;
        staying[place] = finger with { Phase = isNew ? FingerPhase.Moved : FingerPhase.Stationary };
        if (!isNew)
            fingers[shown] = finger;
    }
}

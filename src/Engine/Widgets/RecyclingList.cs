using System.Numerics;

namespace Quadrille.Engine;

/// <summary>What a list shows.</summary>
public interface IListSource
{
    int Count { get; }

    /// <summary>Height of a row in canvas units.</summary>
    float RowSize(int index);

    /// <summary>Takes a row from the list with <see cref="RecyclingList.TakeRow"/> and fills it.</summary>
    SceneObject RowView(int index, RecyclingList list);
}

/// <summary>A list of any length that makes only as many rows as are seen at once, and uses them again.</summary>
public sealed class RecyclingList : ScrollView
{
    [NotCopied] private readonly List<ShownRow> shown = [];
    [NotCopied] private readonly Dictionary<SceneObject, Stack<SceneObject>> spares = [];
    [NotCopied] private readonly Dictionary<SceneObject, SceneObject> templates = [];
    [NotCopied] private float[] starts = [0];
    [NotCopied] private int count;
    [NotCopied] private IListSource? source;

    /// <summary>Setting it shows its rows from the first on.</summary>
    public IListSource? Source
    {
        get => source;
        set
        {
            source = value;
            Reload();
            Offset = Vector2.Zero;
        }
    }

    /// <summary>Distance between two rows.</summary>
    public float Spacing { get; set; }

    /// <summary>Free space before the first and behind the last row.</summary>
    public float Padding { get; set; }

    /// <summary>Index of the first and last row that is seen; the last is -1 when there is none.</summary>
    public (int First, int Last) VisibleRange => shown.Count > 0 ? (shown[0].Index, shown[^1].Index) : (0, -1);

    /// <summary>A row made from a template: one that went out of sight, or a new copy. For use in <see cref="IListSource.RowView"/>.</summary>
    public SceneObject TakeRow(SceneObject template)
    {
        if (spares.TryGetValue(template, out var free) && free.TryPop(out var spare))
            return spare;
        var row = template.Copy(ContentRect.Object);
        templates[row] = template;
        return row;
    }

    /// <summary>Asks the source for everything anew, after its rows have changed in number or size.</summary>
    public void Reload()
    {
        Measure();
        Refill();
    }

    /// <summary>Fills the rows that are seen anew, after their data has changed.</summary>
    public void Refill()
    {
        HideRows(0, -1);
        ShowRows();
        RestSpares();
    }

    /// <summary>The view of a row while it is seen.</summary>
    public SceneObject? FindRow(int index)
    {
        foreach (var row in shown)
        {
            if (row.Index == index)
                return row.View;
        }
        return null;
    }

    /// <summary>Moves the list until a row stands at its upper edge, or as near to it as the list's end allows.</summary>
    /// <param name="seconds">0 moves it at once.</param>
    public void JumpTo(int index, float seconds = 0, Ease ease = Ease.OutQuad, Action? onDone = null)
    {
        Stop();
        World.Tweens.Kill(this);
        var end = count == 0 ? 0 : Math.Min(index <= 0 ? 0 : starts[Math.Min(index, count - 1)] - Math.Min(Padding, Spacing / 2), Range.Y);
        if (seconds <= 0)
        {
            Offset = Offset with { Y = end };
            onDone?.Invoke();
            return;
        }
        var way = World.Tweens.Value(this, Offset.Y, end, seconds, y => Offset = Offset with { Y = y }).SetEase(ease);
        if (onDone != null)
            way.OnDone(onDone);
    }

    protected override void OnScrolled() => ShowRows();

    protected override void OnLateStep() => ShowRows();

    private void Measure()
    {
        count = source?.Count ?? 0;
        if (starts.Length < count + 1)
            starts = new float[count + 1];
        starts[0] = Padding;
        for (var i = 0; i < count; i++)
            starts[i + 1] = starts[i] + source!.RowSize(i) + Spacing;
        var height = starts[count] + Padding - (count > 0 ? Spacing : 0);
        ContentRect.Size = ContentRect.Size with { Y = height };
    }

    /// <summary>Brings the rows in line with what is seen now.</summary>
    private void ShowRows()
    {
        if (source == null)
            return;
        var top = Offset.Y;
        var first = FindRowAt(top);
        var last = count == 0 ? -1 : FindRowAt(top + Rect.Size.Y);
        if (VisibleRange == (first, last))
            return;
        HideRows(first, last);
        for (var i = first; i <= last; i++)
        {
            if (i - first >= shown.Count || shown[i - first].Index != i)
                shown.Insert(i - first, new ShownRow(i, Place(i)));
        }
        RestSpares();
    }

    /// <summary>Switches off the rows that found no new use at once, so that steady scrolling wakes nothing.</summary>
    private void RestSpares()
    {
        foreach (var free in spares.Values)
        {
            foreach (var spare in free)
                spare.SetActive(false);
        }
    }

    private SceneObject Place(int index)
    {
        var view = source!.RowView(index, this);
        var height = source.RowSize(index);
        view.Rect.Pivot = new Vector2(0.5f, 1);
        view.Rect.AnchorMin = new Vector2(0, 1);
        view.Rect.AnchorMax = Vector2.One;
        view.Rect.SizeDelta = new Vector2(0, height);
        view.Rect.AnchoredPosition = new Vector2(0, -starts[index]);
        view.SetActive(true);
        return view;
    }

    /// <summary>Makes all rows free but those from first to last.</summary>
    private void HideRows(int first, int last)
    {
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].Index >= first && shown[i].Index <= last)
                continue;
            var view = shown[i].View;
            shown.RemoveAt(i);
            if (!templates.TryGetValue(view, out var template))
                throw new InvalidOperationException($"Row \"{view.Name}\" is not the list's own: take it with TakeRow.");
            if (!spares.TryGetValue(template, out var free))
                spares[template] = free = new Stack<SceneObject>();
            free.Push(view);
        }
    }

    /// <summary>The row that covers a place, counted from the upper end; the nearest one beyond the ends.</summary>
    private int FindRowAt(float place)
    {
        var (low, high) = (0, Math.Max(count - 1, 0));
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (starts[middle] <= place)
                low = middle;
            else
                high = middle - 1;
        }
        return low;
    }

    private readonly record struct ShownRow(int Index, SceneObject View);
}

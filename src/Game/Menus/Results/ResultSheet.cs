using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The sheet that tells how it went, one part after another. All stand one below the other, however long they are, and the sheet is as high as they need from the start.</summary>
public sealed class ResultSheet : Component
{
    private const float Width = 1000;
    private const float Margin = 40;

    /// <summary>What is still to be told.</summary>
    private readonly Queue<SceneObject> parts = [];

    /// <param name="panel">Of the whole screen.</param>
    /// <param name="bottom">Height of the sheet's lower edge; it grows upwards.</param>
    public static ResultSheet Build(SceneObject panel, float bottom = ResultPaper.AboveWays)
    {
        var card = Paper.Card(panel, CardKind.Dark).Object;
        card.Rect.Pivot = new(0.5f, 0);
        card.Rect.Place(new(0.5f, 0), new(0, bottom), new(Width, 0));
        card.Add<LayoutGroup>(static column =>
        {
            (column.Direction, column.Align, column.Spacing) = (LayoutDirection.Vertical, TextAlign.Top, 18);
            (column.Padding, column.FitHeight) = (new Border(Margin, Margin, Margin, Margin), true);
        });
        return card.Add<ResultSheet>();
    }

    public void AddLine(string content, float size = 50)
    {
        var line = Paper.Text(Object, content, size);
        line.Rect.Size = new(Width - 2 * Margin, size);
        (line.Wrap, line.SetsRect) = (true, true);
        Add(line.Object);
    }

    /// <summary>Adds anything that has a height; a child of the sheet.</summary>
    public void Add(SceneObject part)
    {
        part.Transform.UniformScale = 0;
        parts.Enqueue(part);
    }

    /// <summary>What was paid shows at once; without coins there is no line for them.</summary>
    public void AddCoins(int coins)
    {
        if (coins < 1)
            return;
        var (row, amount) = ResultPaper.AddCoins(Object);
        row.Rect.Size = new(Width - 2 * Margin, 64);
        amount.Content = "+" + coins;
    }

    /// <param name="pause">Seconds after each part.</param>
    public IEnumerator Tell(float pause)
    {
        while (parts.TryDequeue(out var part))
        {
            AudioManager2.Instance.PlaySFX("confirmMenu");
            part.Transform.UniformScale = 1;
            yield return Wait.Seconds(pause);
        }
    }
}

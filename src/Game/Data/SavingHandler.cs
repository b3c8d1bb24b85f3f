/*
 * Reads one number from the store on creation; later changes reach the store only through
 * SaveData.
 */
namespace Quadrille.Game.Data;

/// <summary>Keeps one best score.</summary>
public sealed class SavingHandler : Singleton<SavingHandler>
{
    private const string Key = "bestScore";

    public int bestScore;

    public void LoadData() => bestScore = World.Store.GetInt(Key);

    public void SaveData() => World.Store.SetInt(Key, bestScore);

    protected override void OnCreate()
    {
        // Registers this object as the instance.
        base.OnCreate();
        LoadData();
    }
}

/*
 * Creates one repository of each kind along with itself and hands out the same objects for as long
 * as it lives.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Data.Repositories;

/// <summary>The one place that hands out the repositories.</summary>
public sealed class RepositoryHub
{
    /// <summary>
    /// Looked up in the current world at each access, so a reference kept elsewhere may belong to
    /// an earlier world.
    /// </summary>
    public static RepositoryHub Instance => World.Current.State<RepositoryHub>();

    public IAchievementStore AchievementRepository { get; } = new AchievementStore();

    public IChallengeStore ChallengeRepository { get; } = new ChallengeStore();

    public IAdsBannerRepository AdsBannerRepository { get; } = new AdsBannerStore();

    public IPlayerInfoRepository PlayerInfoRepository { get; } = new PlayerInfoStore();

    public GameIntroStore GameIntroRepository { get; } = new GameIntroStore();

    public IFileRepository AssetRepository { get; } = new FileRepository();
}

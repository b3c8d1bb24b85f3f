/*
 * Creates each client on first use and keeps it; their requests run as routines on this component,
 * which is their owner.
 */
namespace Quadrille.Game.Shell.Backend;

/// <summary>The game's way to its cloud functions.</summary>
public sealed class ApplicationClient : SingletonComponent<ApplicationClient>
{
    public IAdsBannerClient AdsBannerClient => field ??= new AdsBannerClient(this);

    public ILeaderboardClient LeaderboardClient => field ??= new LeaderboardClient(this);

    public ISupporterClient SupporterClient => field ??= new SupporterClient(this);
}

namespace Quadrille.Game.Shell.Ads;

/// <summary>The places for which the ad network counts, one for each kind of ad.</summary>
public static class AdsData
{
    public const string unit_banner_id = "banner";
    public const string unit_full_video_id = "interstitial";
    public const string unit_reward_video_id = "rewarded";
    public const string unit_reward_full_id = "rewarded-interstitial";
    public const string unit_app_open_ad_id = "app-open";
}

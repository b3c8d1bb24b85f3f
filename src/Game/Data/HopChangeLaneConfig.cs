namespace Quadrille.Game.Data;

/// <summary>From which distance in time, in seconds, the next board of the ball mode may lie how many lanes away. What is nearer lies one lane away.</summary>
/// <param name="exp_from">Least experience of the players it is meant for.</param>
/// <param name="exp_to">The experience at which it ends.</param>
public sealed record HopChangeLaneConfig(int exp_from, int exp_to, float time_change_4_lane, float time_change_3_lane, float time_change_2_lane)
{
    /// <summary>For players whom no row of the table covers.</summary>
    public static readonly HopChangeLaneConfig Gentle = new(0, 0, 1.5f, 0.9f, 0.4f);

    public static HopChangeLaneConfig For(int experience) =>
        HopLevelConfig.LANE_CHANGE_CONFIGS.FirstOrDefault(row => row.exp_from <= experience && experience < row.exp_to) ?? Gentle;
}

namespace Korrin.Common.Metagame.State.Pets;

/// One tame animal. Times are ticks of universal time; 0 is never.
public sealed class PetInstanceData
{
    public string InstanceId = null!;
    public PetId PetId = null!;
    public int CareCount;
    public long CapturedAtUtcTicks;
    public long LastCareAtUtcTicks;
    public int CurrentStage;

    /// 0 while it is not growing.
    public long UpgradeEndUtcTicks;
    public int DuelWins;
    public int DuelLosses;

    public DateTime CapturedAtUtc => DateOf(CapturedAtUtcTicks);
    public DateTime LastCareAtUtc => DateOf(LastCareAtUtcTicks);
    public DateTime UpgradeEndUtc => DateOf(UpgradeEndUtcTicks);

    private static DateTime DateOf(long ticks) =>
        ticks < 1 ? DateTime.MinValue : new(Math.Min(ticks, DateTime.MaxValue.Ticks), DateTimeKind.Utc);
}

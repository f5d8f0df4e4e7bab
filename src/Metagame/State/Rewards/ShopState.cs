namespace Korrin.Common.Metagame.State;

public sealed class ShopState
{
    /// When the shop's free product can be had again, in local time.
    public DateTime AdRefreshTime { get; set; }
}

namespace Korrin.Common.Metagame.State;

public sealed class ShopState
{
    /// Local time.
    public DateTime AdRefreshTime { get; set; }
}

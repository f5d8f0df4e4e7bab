/*
 * Lists pairs of a closed and an opened screen, in which either side may be null.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class ShowInterstitialOnScreenChangeConfig
{
    public List<ScreenChangeConfig> Items { get; set; } = [];

    public sealed class ScreenChangeConfig
    {
        public ViewMediatorId? ClosedScreen { get; set; }
        public ViewMediatorId? OpenedScreen { get; set; }
    }
}

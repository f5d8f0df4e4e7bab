/*
 * Saves a single counter for manual camera rotation, zero at first.
 */
namespace Korrin.Common.Metagame.State;

public sealed class AnalyticsState
{
    public int CameraManuallyRotatedCounter { get; set; }
}

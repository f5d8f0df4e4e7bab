namespace DefaultUtils;

/// Upright, or drawn out along their way.
public enum UIParticleSystemRenderMode
{
    Billboard,
    StretchedBillboard,
}

namespace DefaultUtils;

/// How particles stand: upright, or drawn out along their way.
public enum UIParticleSystemRenderMode
{
    Billboard,
    StretchedBillboard,
}

namespace Korrin.Visuals;

public static class ParticleSystemUtility
{
    /// Lets the particles rise from this body.
    public static void SetSkinnedMesh(ParticleEffect particleSystem, SkinnedRenderer? skinnedMeshRenderer) =>
        particleSystem.Settings.Skin = skinnedMeshRenderer;
}

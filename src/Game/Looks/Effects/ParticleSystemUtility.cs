namespace Korrin.Visuals;

public static class ParticleSystemUtility
{
    /// Its particles rise from this body.
    public static void SetSkinnedMesh(ParticleEffect particleSystem, SkinnedRenderer? skinnedMeshRenderer) =>
        particleSystem.Settings.Skin = skinnedMeshRenderer;
}

namespace Utility;

/// Gives a renderer one of several meshes, at random.
public sealed class RandomizeMeshController : SceneComponent
{
    public bool ChangeOnAwake { get; init; } = true;

    /// The renderer whose mesh changes: the object's own when none is given.
    public MeshRenderer? MeshFilter { get; init; }
    public IReadOnlyList<Mesh> MeshVariations { get; init; } = [];

    protected override void OnCreated()
    {
        if (ChangeOnAwake)
            ApplyRandomMesh();
    }

    /// Shows one of the variations; without any the mesh stays.
    public void ApplyRandomMesh()
    {
        if (MeshVariations.Count == 0)
            return;
        (MeshFilter ?? Get<MeshRenderer>()).Mesh = MeshVariations.SelectRandom(RandomServiceProvider.GetDefault());
    }
}

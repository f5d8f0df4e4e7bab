namespace Utility;

/// Gives a renderer one of several sets of materials.
public sealed class ChangeMaterialsController : SceneComponent
{
    public int InitialVariant { get; init; }

    /// The renderer whose materials change: the object's own when none is given.
    public Renderer? MeshRenderer { get; init; }
    public IReadOnlyList<IReadOnlyList<Material>> MaterialSet { get; init; } = [];

    protected override void OnCreated() => SetMaterialSet(InitialVariant);

    public void SetMaterialSet(int variant) => (MeshRenderer ?? Get<Renderer>()).Materials = MaterialSet[variant];
}

namespace Korrin.Units.CoreUnit.Skills;

/// The icons on a unit's skill buttons.
public sealed class SkillsResources : Asset
{
    public IReadOnlyList<SkillResource> ResourcesList { get; init; } = [];

    /// The badges that a button shows while another skill improves its skill.
    public IReadOnlyList<SkillResource> ImprovementList { get; init; } = [];

    public SkillResource? GetResource(string family) => Find(ResourcesList, family);

    public SkillResource? GetImprovementResource(string family) => Find(ImprovementList, family);

    private static SkillResource? Find(IReadOnlyList<SkillResource> resources, string family) =>
        resources.FirstOrDefault(resource => resource.Model.SkillFamily == family);
}

public sealed record SkillResource
{
    public required SkillModel Model { get; init; }
    public SpriteAssetId Icon { get; init; } = new();
}

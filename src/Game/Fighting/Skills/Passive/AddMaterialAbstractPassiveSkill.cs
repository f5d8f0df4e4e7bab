namespace Korrin.Units.CoreUnit.Skills;

/// Draws the unit with an additional material.
public abstract class AddMaterialAbstractPassiveSkill<T>(T model, IUnit unit) : AbstractPassiveSkill<T>(model, unit)
    where T : PassiveSkillModel
{
    private Material? _currentMaterial;
    private List<Renderer> _meshRenderers = [];

    /// A copy that belongs to this skill.
    protected abstract Material Material { get; }

    protected void ActivateEffect()
    {
        if (_currentMaterial is not null)
            return;
        _currentMaterial = Material;
        PutOn();
    }

    protected void DisableEffect()
    {
        if (_currentMaterial is null)
            return;
        UnitUtils.RemoveMaterial(_meshRenderers, _currentMaterial);
        _currentMaterial = null;
        _meshRenderers = [];
    }

    /// The renderers of a body may appear some time after the body.
    protected override void OnTick(float step)
    {
        if (_currentMaterial is not null && _meshRenderers.Count == 0)
            PutOn();
    }

    private void PutOn()
    {
        _meshRenderers = [.. Unit.GetActiveUnitLOD0MeshRenderers()];
        UnitUtils.AddMaterialToMeshRenderers(_meshRenderers, _currentMaterial!);
    }
}

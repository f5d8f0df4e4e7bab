namespace Korrin.Units.Animation;

/// Takes effects from their pools and places them as their presets define.
public static class UnitAnimatorEffectUtility
{
    /// The bone that stands for the ground under a unit.
    private const string GroundBone = "Root";

    /// Metres above the ground, so that flat effects are seen.
    private const float GroundGap = 0.04f;

    /// Takes an effect from its pool, without placing it.
    public static EffectPoolableElement? CreateEffect(EffectsPoolsManger? effectsPoolsManger, EffectPreset? preset) =>
        preset is null
            ? null
            : effectsPoolsManger?.RetrieveElement<EffectPoolableElement, EffectPreset>(
                preset.EffectId,
                preset,
                static (effect, preset) => effect.Lifetime = preset.Lifetime
            );

    public static EffectPoolableElement? CreateAndPlayEffect(
        EffectsPoolsManger? effectsPoolsManger,
        EffectPreset? preset,
        EffectSpot spot
    ) =>
        preset is null
            ? null
            : effectsPoolsManger?.RetrieveElement<EffectPoolableElement, (EffectPreset, EffectSpot)>(
                preset.EffectId,
                (preset, spot),
                static (effect, with) => Prepare(effect, with.Item1, with.Item2)
            );

    private static void Prepare(EffectPoolableElement effect, EffectPreset preset, EffectSpot spot)
    {
        ApplyMeshPreset(effect, preset, spot.Visuals);
        effect.Lifetime = preset.Lifetime;
        effect.UseRealTime = preset.UseRealtime;
        var bone = preset.NonHumanoidBone switch
        {
            "" => spot.Bones.GetBone(preset.Bone),
            GroundBone => spot.Bones.GetBone(GroundBone) ?? spot.Skin,
            var name => spot.Bones.GetBone(name) ?? throw new InvalidOperationException($"Can't find bone {name} for {preset.Path} effect"),
        };

        var body = spot.Unit is { IsExist: true, Body: { } own } ? own.Transform : null;
        var at = effect.Transform;
        at.AttachTo(
            preset.AttachToBoneRotation ? bone
            : preset.AttachToBoneTranslation ? body ?? spot.Skin
            : null
        );
        if (preset.SetScale)
            at.LocalScale = preset.Scale;

        var rootOffset = GetRootOffset(preset, spot.Unit);
        if (preset.UseLocalParameters)
            at.LocalPosition = rootOffset;
        else
            at.Position = bone.Position + rootOffset;
        ApplyPositionOffset(at, preset, bone, body);
        ApplyRotation(at, preset, bone, body ?? spot.Skin);
    }

    /// Lets the particles come from the surface of the body, or of one of its meshes, if the preset asks for that.
    public static void ApplyMeshPreset(EffectPoolableElement effect, EffectPreset preset, IUnitAnimatorVisuals? visuals)
    {
        var mesh = preset.UseUnitMesh ? visuals?.SelectedSkin : null;
        if (!preset.UseUnitMesh && preset is { UseCustomMesh: true, CustomMeshName: not "" })
            foreach (var named in visuals?.SelectedSkinMeshes ?? [])
                if (named.SceneObject.Name == preset.CustomMeshName)
                    mesh = named;
        if (preset.UseUnitMesh || mesh is not null)
            foreach (var particles in effect.FindAll<ParticleEffect>(In.AllChildren))
                ParticleSystemUtility.SetSkinnedMesh(particles, mesh);
    }

    public static Vector3 GetRootOffset(EffectPreset preset, IUnit? unit) =>
        preset.NonHumanoidBone == GroundBone ? Vector3.Up * GroundGap : Vector3.Zero;

    private static void ApplyPositionOffset(Transform at, EffectPreset preset, Transform bone, Transform? body)
    {
        if (preset.AttachToBoneTranslation && body is not null)
        {
            if (preset.UseLocalParameters)
                at.LocalPosition = preset.Offset;
            else
                at.Position += body.Rotation * preset.Offset;
        }
        else if (preset.IsRelativeOffset)
            at.Position = bone.ToWorld(preset.Offset);
        else
            at.Position += preset.Offset;
    }

    private static void ApplyRotation(Transform at, EffectPreset preset, Transform bone, Transform body)
    {
        if (!preset.BoneRotation)
            at.Rotation = body.Rotation;
        else if (preset.UseLocalParameters)
            at.LocalRotation = Quaternion.Identity;
        else
            at.Rotation = bone.Rotation;
        at.Turn(preset.Rotation);
    }
}

/*
 * Answers bone lookups by passing the animator, the map and its own transform on to
 * UnitAnimatorBoneUtility. A lookup by HumanBone falls back to this object's transform, while one
 * by name may give null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.Animation;

/// Finds the bones of a skin. Creatures without human bones have a map.
public sealed class UnitBoneProviderComponent : SceneComponent, IUnitBoneProvider
{
    private Animator? _animator;

    public IReadOnlyDictionary<HumanBone, Transform> BonesMap { get; set; } = new Dictionary<HumanBone, Transform>();

    /// <summary>
    /// A failed search isn't kept, so an animator that is added later is still found.
    /// </summary>
    private Animator? Animator => _animator ??= Find<Animator>();

    public Transform GetBone(HumanBone bone) => UnitAnimatorBoneUtility.ResolveBone(Animator, BonesMap, Transform, bone);

    public Transform? GetBone(string boneName) => UnitAnimatorBoneUtility.ResolveBone(Animator, boneName);

    public bool TryGetBone(string boneName, [NotNullWhen(true)] out Transform? bone) => (bone = GetBone(boneName)) is not null;

    /// <summary>
    /// Takes a copy, so that later changes to the caller's dictionary don't reach the lookups; null
    /// empties the map.
    /// </summary>
    public void SetBonesMap(IReadOnlyDictionary<HumanBone, Transform>? source) =>
        BonesMap = source is null ? new() : new Dictionary<HumanBone, Transform>(source);
}

using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.Animation;

/// Where the parts of a body are.
public interface IUnitBoneProvider
{
    /// The skin's root where the body lacks the bone.
    Transform GetBone(HumanBone bone);

    /// A name, or a way of names: "Hips/Tail".
    Transform? GetBone(string boneName);
    bool TryGetBone(string boneName, [NotNullWhen(true)] out Transform? bone);
}

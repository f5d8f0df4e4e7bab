using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.Animation;

/// Finds the bones of a body.
public interface IUnitBoneProvider
{
    /// Returns the bone. If the body lacks it, returns the root of the skin, or the middle of an object.
    Transform GetBone(HumanBone bone);

    /// The bone with this name or path, for example "Hips/Tail".
    Transform? GetBone(string boneName);
    bool TryGetBone(string boneName, [NotNullWhen(true)] out Transform? bone);
}

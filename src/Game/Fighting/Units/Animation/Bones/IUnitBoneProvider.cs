using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.Animation;

/// Where the parts of a body are.
public interface IUnitBoneProvider
{
    /// The bone of a body; where the body lacks it the skin's root, or a thing's middle.
    Transform GetBone(HumanBone bone);

    /// The bone with a name, or at the end of a way of names: "Hips/Tail".
    Transform? GetBone(string boneName);
    bool TryGetBone(string boneName, [NotNullWhen(true)] out Transform? bone);
}

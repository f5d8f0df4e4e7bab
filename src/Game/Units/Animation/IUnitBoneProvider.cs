/*
 * Finds the transform of a bone; the answer may be null, so callers such as OnBone check it before
 * they attach anything.
 */
namespace Korrin.Units.Animation;

public interface IUnitBoneProvider
{
    Transform? GetBone(HumanBone bone);
}

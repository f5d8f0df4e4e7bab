namespace Engine.Animation;

/// A bone in its rest pose. `Parent` is the index of an earlier bone, or -1 for the first.
public readonly record struct SkeletonBone(string Name, int Parent, Place Rest);

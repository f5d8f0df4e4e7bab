namespace Engine.Animation;

/// A bone as it rests: its place in its parent, which is an earlier bone, or -1 for the first.
public readonly record struct SkeletonBone(string Name, int Parent, Place Rest);

namespace Engine.Rendering;

/// Which bones move a corner, up to four, and how much of it each has: 255 together.
public readonly record struct CornerSkin(
    byte BoneA,
    byte BoneB,
    byte BoneC,
    byte BoneD,
    byte ShareA,
    byte ShareB,
    byte ShareC,
    byte ShareD
);

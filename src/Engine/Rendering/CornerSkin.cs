namespace Engine.Rendering;

/// The bones that move a corner, up to four, and their weights, which sum up to 255.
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

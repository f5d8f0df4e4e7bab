namespace Engine.Rendering;

/// A copy of a thing from the scenery, bent at its joints.
public readonly record struct SceneryFigure(SceneryCopy Copy, SceneryPose Pose);

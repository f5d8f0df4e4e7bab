namespace Engine.Rendering;

/// A copy of one of the scenery's things, bent at its joints.
public readonly record struct SceneryFigure(SceneryCopy Copy, SceneryPose Pose);

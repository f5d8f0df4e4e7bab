namespace Engine.Animation;

/// Movement made by code instead of curves, such as key poses that are solved for each build. One object serves all skeletons.
public interface IMotion
{
    /// Prepares the movement for a skeleton. Called once for each skeleton; all bodies with that skeleton share the result.
    ISkeletonMotion Fit(Skeleton skeleton);
}

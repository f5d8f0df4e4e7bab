namespace Engine.Animation;

/// Movement made by code instead of curves, such as key poses that are solved for each build. One serves all skeletons.
public interface IMotion
{
    /// Works out what it needs of a skeleton. Asked once for each, then shared by all bodies that have it.
    ISkeletonMotion Fit(Skeleton skeleton);
}

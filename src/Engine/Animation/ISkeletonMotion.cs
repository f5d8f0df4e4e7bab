namespace Engine.Animation;

/// A clip's movement on one skeleton.
public interface ISkeletonMotion
{
    /// Writes the bones that move; the others keep their rest pose. Runs for every body and frame, so allocate nothing.
    void Write(Pose pose, float time);

    /// Metres that one cycle of steps covers; 0 for a clip without steps.
    float Stride => 0;

    /// How far the clip has carried the whole figure since its start.
    Place RootAt(float time) => Place.Origin;
}

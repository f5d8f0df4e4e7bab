namespace Engine.Animation;

/// Where an animator finds the clips that its graph names, so that one graph serves all builds and temperaments.
public abstract class ClipSource : Asset
{
    public abstract AnimationClip? Find(string name);
}

namespace Engine.Animation;

/// Where an animator finds the clips that its graph names, so that one graph serves all builds and temperaments.
public interface IClipSource
{
    AnimationClip? Find(string name);
}

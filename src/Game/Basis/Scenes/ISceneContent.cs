namespace Korrin.Infrastructure;

/// A part of a scene that takes its time. The scene counts as loaded when it is ready.
public interface ISceneContent
{
    Task Ready { get; }
}

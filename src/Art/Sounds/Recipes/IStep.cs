namespace Art.Sounds;

/// One step of a layer: makes its samples, or changes the existing ones.
public interface IStep
{
    void Run(Span<float> samples, Take take);
}

/// A step that determines the length of its layer, in milliseconds.
public interface ILasting : IStep
{
    float Lasts(Take take);
}

namespace Art.Sounds;

/// One word of a layer: makes its samples, or changes those that are there.
public interface IStep
{
    void Run(Span<float> samples, Take take);
}

/// A step that says how long its layer lasts, in milliseconds.
public interface ILasting : IStep
{
    float Lasts(Take take);
}

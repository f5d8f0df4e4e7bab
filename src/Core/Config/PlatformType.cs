namespace DefaultUtils;

/// One value for each kind of machine.
public record PlatformType<T>
{
    public required T Android { get; init; }
    public required T Ios { get; init; }
    public required T Desktop { get; init; }

    /// The one for this machine.
    public T Value => OperatingSystem.IsAndroid() ? Android : OperatingSystem.IsIOS() ? Ios : Desktop;
}

public sealed record PlatformFloat : PlatformType<float>;

public sealed record PlatformString : PlatformType<string>;

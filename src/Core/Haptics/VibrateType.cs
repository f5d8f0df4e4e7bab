namespace DefaultUtils;

/// Plain vibrations of different lengths.
[Flags]
public enum VibrateType
{
    Default = 1,
    Peek = 2,
    Pop = 4,
    Cancelled = 8,
    TryAgain = 16,
    Failed = 32,
}

namespace DefaultUtils;

/// Which configurations a list holds.
public enum ConfigTypes
{
    All,
    Remote,
}

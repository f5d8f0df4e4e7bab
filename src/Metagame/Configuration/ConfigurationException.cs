namespace Korrin.Common.Metagame.Configuration;

/// The configuration lacks what was asked for.
public class ConfigurationException : Exception
{
    public ConfigurationException() { }

    public ConfigurationException(string message)
        : base(message) { }

    public ConfigurationException(string message, Exception innerException)
        : base(message, innerException) { }
}

namespace DefaultUtils;

/// Configuration by type.
public interface IConfigProviderService
{
    /// The configuration of exactly this type, if there is one.
    T? Get<T>();
}

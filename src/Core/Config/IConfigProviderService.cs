namespace DefaultUtils;

/// Configuration by type.
public interface IConfigProviderService
{
    /// None when there is no configuration of exactly this type.
    T? Get<T>();
}

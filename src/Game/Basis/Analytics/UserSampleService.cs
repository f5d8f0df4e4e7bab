/*
 * Assigns the installation to one of four sample groups and remembers the choice in Preferences.
 * Get reads the stored number or draws one, then serves it from memory; Set overrides both places.
 */
namespace Korrin;

/// The group that this installation belongs to, drawn once.
public interface IUserSampleProvider
{
    UserSampleId Get();
}

public interface IUserSampleCheatSetter
{
    void Set(UserSampleId userSampleId);
}

public sealed class UserSampleService : IUserSampleProvider, IUserSampleCheatSetter
{
    private const int SampleCount = 4;
    /// <summary>
    /// Marks that nothing is stored yet; it lies outside the drawn range.
    /// </summary>
    private const int None = -1;
    private const string SampleKey = "Sample";

    private UserSampleId? _userSampleId;

    public UserSampleId Get() => _userSampleId ??= GetOrCreateUserSample();

    public void Set(UserSampleId userSampleId)
    {
        // Both copies are written, because Get does not look at Preferences again once the field
        // is filled.
        Preferences.Set(SampleKey, (int)userSampleId);
        _userSampleId = userSampleId;
    }

    private static UserSampleId GetOrCreateUserSample()
    {
        if (Preferences.Get(SampleKey, None) == None)
            Preferences.Set(SampleKey, Random.Shared.Next(SampleCount) + 1);
        return new(Preferences.Get(SampleKey, None));
    }
}

/*
 * Stores an on/off choice for two mixer groups in the preferences; Restore assigns the stored
 * values to themselves because only the setters pass them to the mixer.
 */
namespace Korrin.World;

/// What the player wants to hear.
public static class SoundSwitches
{
    private const string MusicGroup = "Music", SoundsGroup = "Sounds";
    private const float Silence = -80;

    public static bool Music { get => IsOn(MusicGroup); set => Switch(MusicGroup, value); }
    public static bool Sounds { get => IsOn(SoundsGroup); set => Switch(SoundsGroup, value); }

    /// As the player left it.
    public static void Restore() => (Music, Sounds) = (Music, Sounds);

    /// <summary>
    /// A group with nothing stored yet counts as on.
    /// </summary>
    private static bool IsOn(string group) => Preferences.Get(group, 1) != 0;

    private static void Switch(string group, bool isOn)
    {
        Preferences.Set(group, isOn ? 1 : 0);
        Mixer[group] = isOn ? 0 : Silence;
    }
}

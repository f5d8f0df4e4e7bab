/*
 * Registers the classes for sounds and music, together with those for time mode, environment and
 * world areas that are bound among them. Only the SoundShelf is made right here; the others are
 * bound by type, and making them is left to the container.
 */
namespace Korrin.World;

/// Binds sounds and music.
public static class AudioSystemBindingUtility
{
    public static void BindAudioSystem(Container container)
    {
        // Made by hand because it is given Assets directly.
        container.Bind(new SoundShelf(Assets));
        container.Bind<SoundsManager>();
        container.Bind<MusicManager>();
        container.Bind<TimeModeProvider>();
        container.Bind<EnvironmentService>();
        container.Bind<WorldAreaStorage>();
        container.Bind<GameAudioContext>();
        container.Bind<MusicDirector>();
        container.Bind<MusicHeat>();
        container.Bind<SnapshotDirector>();
        container.Bind<AudioMixerSnapshotReplacer>();
        container.Bind<DistrictAmbience>();
        container.Bind<SpeechService>();
        container.Bind<WindSounds>();
        container.Bind<FlightHum>();
        container.Bind<BossMusic>();
        container.Bind<InterfaceSounds>();
        container.Bind<FightSounds>();
    }
}

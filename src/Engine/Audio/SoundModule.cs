namespace Engine.Audio;

/// Works out at the end of a frame what is heard, and tells the device.
internal sealed class SoundModule(SoundMixer mixer, ISoundDevice? device) : EngineModule
{
    public override void Present() => mixer.Play(device);
}

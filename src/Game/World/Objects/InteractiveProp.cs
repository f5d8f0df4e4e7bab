namespace Korrin.World;

/// Opens when it is used, and closes when it is used again.
public sealed class InteractiveProp : SceneComponent
{
    public required MoveTransformController Moved { get; init; }
    public SoundKey? OpenSound { get; init; }
    public SoundKey? CloseSound { get; init; }

    /// Closes by itself after this many seconds; 0 for never.
    public float ShutsAfter { get; init; }

    /// Does nothing while the prop moves.
    public void Toggle()
    {
        if (Moved.IsMoving)
            return;
        if (Moved.IsOpened)
            Shut();
        else
        {
            GlobalAudioPlayer.PlaySFXAtPosition(OpenSound, Transform.Position);
            Moved.PlayAnimation();
            if (ShutsAfter > 0)
                StartRoutine(CoroutineExtention.WaitAndStart(ShutsAfter, Shut));
        }
    }

    private void Shut()
    {
        if (Moved.IsClosed)
            return;
        GlobalAudioPlayer.PlaySFXAtPosition(CloseSound, Transform.Position);
        Moved.PlayReverseAnimation();
    }
}

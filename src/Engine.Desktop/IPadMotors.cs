namespace Engine.Desktop;

/// Vibrates gamepads, which the window library cannot do.
internal interface IPadMotors
{
    /// Finds the connected pads. Returns whether one of them can vibrate.
    bool Find();

    /// Sets the deep and the high motor of all pads that were found, from 0 to 1.
    void Turn(float deep, float high);
}

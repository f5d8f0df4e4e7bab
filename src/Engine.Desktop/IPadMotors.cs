namespace Engine.Desktop;

/// What makes gamepads tremble. The window library knows no way to it.
internal interface IPadMotors
{
    /// Looks which pads are there, and tells whether one can tremble.
    bool Find();

    /// Sets the deep and the high motor of all pads that were found, from 0 to 1.
    void Turn(float deep, float high);
}

namespace Korrin.Units.Animation;

/// Wings that follow the flight.
public interface IWingsSuit
{
    float LeftTrailPower { get; set; }
    float RightTrailPower { get; set; }
    void SetTilt(Vector3 direction);
}

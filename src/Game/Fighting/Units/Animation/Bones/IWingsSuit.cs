namespace Korrin.Units.Animation;

/// Wings that react to the flight.
public interface IWingsSuit
{
    float LeftTrailPower { get; set; }
    float RightTrailPower { get; set; }
    void SetTilt(Vector3 direction);
}

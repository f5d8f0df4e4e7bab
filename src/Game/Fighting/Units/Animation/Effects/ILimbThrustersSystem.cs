namespace Korrin.Units.Animation;

/// Jets at hands and feet. The strength of each is the power times its own factor.
public interface ILimbThrustersSystem
{
    float Power { get; set; }
    float RightHand { get; set; }
    float LeftHand { get; set; }
    float RightFoot { get; set; }
    float LeftFoot { get; set; }
    void SetUnit(IUnit unit);
}

namespace Art.Cast;

public enum BodyPart
{
    Torso,
    Head,
    Arm,
    Hand,
    Leg,
    Foot,
    Costume,
}

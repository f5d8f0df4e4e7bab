/*
 * Holds the numbers of the car chase mission, with 40 and 5 as starting values, and web handle
 * sizes listed by character.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class CarChaseMissionConfig
{
    public float MissionCarSearchDistance = 40;
    public float DefaultCarColliderSize = 5;
    public List<WebHandleSizeForCharacter> OverrideWebHandleSizeForCharacter = [];

    public sealed class WebHandleSizeForCharacter
    {
        public CharacterId CharacterId = null!;
        public float Size;
    }
}

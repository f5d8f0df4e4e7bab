namespace Korrin.Tests.Core;

public sealed class IdTests
{
    [Fact]
    public void Ids_are_equal_by_their_text_and_nothing_is_not_the_empty_text()
    {
        CharacterId? missing = null;
        var valueless = (CharacterId)(string?)null;

        Assert.True(new CharacterId("Zidavo") == CharacterId.Zidavo);
        Assert.True(new CharacterId("zidavo") != CharacterId.Zidavo);
        Assert.True(missing == valueless);
        Assert.True(missing != new CharacterId());
        Assert.Equal(0, valueless.GetHashCode());
        Assert.Equal("Zidavo", (string)(UnitId)CharacterId.Zidavo);
        Assert.Equal(CharacterId.Vezi, (CharacterId)new UnitId("Vezi"));
        Assert.False(RewardedPlacementName.PetCare.Equals((object)InterstitialPlacementName.PetCare));
        Assert.Equal(RewardedPlacementName.Revive, (RewardedPlacementName)(AdsPlacementName)RewardedPlacementName.Revive);
    }

    [Fact]
    public void No_scene_is_no_other_scene_and_no_sample_is_the_first()
    {
        Assert.False(new SceneId(null).Equals(new SceneId(null)));
        Assert.True(new SceneId(null) == new SceneId(null));
        Assert.True(new UserSampleId().Equals(null));
        Assert.False(new UserSampleId() == null);
    }
}

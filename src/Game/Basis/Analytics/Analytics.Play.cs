/*
 * Turns moments of play into analytics events. A typical method packs its arguments into named
 * fields and hands them to AttributionProductEvent; a few also reach the cloud, use an attribution
 * token or notify listeners. The methods check no conditions, so callers decide when an event is
 * due. The field names are part of the reported data, and renaming one changes what receivers get.
 */
namespace Korrin;

/// The start, missions, the world, pets and houses.
public sealed partial class Analytics
{
    /// <summary>
    /// Hands over a function that picks the token, not the token itself, so this method needs no
    /// access to the set of tokens.
    /// </summary>
    public static void ControlGroup() => AttributionEvent(AnalyticEvent.ControlGroup, tokens => tokens.ControlGroupEventToken);

    public static void GameLoaded()
    {
        var data = CreateRAMEventData();
        // Width and height are nested under one key, and the casts drop fractions: 1920.7 is
        // reported as 1920.
        AttributionProductEvent(
            AnalyticEvent.GameLoaded,
            new Dictionary<string, object?>
            {
                ["Duration"] = TechFunnelLogger.RealtimeSinceStartupMs,
                ["RAM"] = data["RAM"],
                ["ScreenResolution"] = new Dictionary<string, object?> { ["Width"] = (int)Screen.Size.X, ["Height"] = (int)Screen.Size.Y },
            }
        );
    }

    /// <summary>
    /// The limits in the name are not checked here; the caller has to know that they are reached.
    /// </summary>
    public static void TimeMore2100000AndMin7UniqueMissionsPlayed()
    {
        AttributionProductEvent(AnalyticEvent.Time2100000And7Levels);
        // Without an Instance the cloud event is silently left out, while the call above does not
        // depend on one here.
        Instance?.CloudEvent(AnalyticEvent.Time2100000And7Levels, null);
    }

    public static void NetworkConnectionErrorPopupShown() => AttributionProductEvent(AnalyticEvent.NetworkConnectionErrorPopupShown);

    public static void DebugPanelVisibilityChanged(bool isVisible) =>
        AttributionProductEvent(AnalyticEvent.DebugPanelVisibilityChanged, ("IsVisible", isVisible));

    /// Reports the kind of mission, its id and the number of completed stages.
    public static void StageCompleted(string activity, string missionId, int stageNumber)
    {
        AttributionProductEvent(
            AnalyticEvent.StageCompleted,
            ("Activity", activity),
            ("MissionId", missionId),
            ("StageNumber", stageNumber)
        );
        // Listeners get only the mission's id, after the event was handed over. Without listeners
        // nothing happens.
        OnStageComplete?.Invoke(missionId);
    }

    public static void EncounterPointNotFound() => AttributionProductEvent(AnalyticEvent.EncounterPoint404);

    public static void PlayerDead() => AttributionProductEvent(AnalyticEvent.PlayerDead);

    public static void HeroBoxDropped() => AttributionProductEvent(AnalyticEvent.HeroBoxDropped);

    public static void PlayerReachDragon() => AttributionProductEvent(AnalyticEvent.PlayerReachDragon);

    /// <summary>
    /// The caller chooses the fields; each entry becomes one pair under its own key. An empty
    /// dictionary gives an event without fields, and null throws.
    /// </summary>
    public static void WebSwingTutorialCompleted(Dictionary<string, object> arguments) =>
        AttributionProductEvent("WebSwingTutorialCompleted", [.. arguments.Select(entry => (entry.Key, entry.Value))]);

    /// <summary>
    /// Works like WebSwingTutorialCompleted. Both names are written out here and not taken from
    /// AnalyticEvent, so a change of those constants does not reach them.
    /// </summary>
    public static void JourneyToMissionCompleted(Dictionary<string, object> arguments) =>
        AttributionProductEvent("JourneyToMissionCompleted", [.. arguments.Select(entry => (entry.Key, entry.Value))]);

    public static void TutorialRingEntered(int ringId) => AttributionProductEvent(AnalyticEvent.TutorialRingEntered, ("RingId", ringId));

    public static void PuzzleCompleted(string puzzleId) => AttributionProductEvent(AnalyticEvent.PuzzleCompleted, ("PuzzleId", puzzleId));

    /// <summary>
    /// The caller passes the event's name, so one method serves several events with the same
    /// fields. The key lootBoxId begins with a small letter in all four location events; keep it
    /// alike so that they can be compared.
    /// </summary>
    public static void LocationLootBoxOpened(string eventName, int lootBoxId, string districtId) =>
        AttributionProductEvent(eventName, ("lootBoxId", lootBoxId), ("DistrictId", districtId));

    /// <summary>
    /// The last two arguments are both whole numbers, so the compiler does not notice when they are
    /// swapped: taps come first, then seconds.
    /// </summary>
    public static void LocationGraffitiCompleted(int lootBoxId, string districtId, int tapCount, int seconds) =>
        AttributionProductEvent(
            AnalyticEvent.LocationGraffitiCompleted,
            ("lootBoxId", lootBoxId),
            ("DistrictId", districtId),
            ("Time", seconds),
            ("ScreenTouch", tapCount)
        );

    /// <summary>
    /// Has the fields of LocationGraffitiCompleted and also the progress, which is passed on
    /// without scaling or rounding.
    /// </summary>
    public static void LocationGraffitiClosed(int lootBoxId, string districtId, int tapCount, int seconds, float progress) =>
        AttributionProductEvent(
            AnalyticEvent.LocationGraffitiClosed,
            ("lootBoxId", lootBoxId),
            ("DistrictId", districtId),
            ("Time", seconds),
            ("ScreenTouch", tapCount),
            ("Progress", progress)
        );

    /// <summary>
    /// The id is text here, but a number in the other location events, under the same key.
    /// </summary>
    public static void LocationLootBoxAction(string eventName, string id, string districtId) =>
        AttributionProductEvent(eventName, ("lootBoxId", id), ("DistrictId", districtId));

    public static void HeroSenseUsed(bool isPassiveSenseActive) =>
        AttributionProductEvent(AnalyticEvent.HeroSenseUsed, ("IsPassiveSenseActive", isPassiveSenseActive));

    /// <summary>
    /// The fields are made by ContentAnalyticsUtility, so a change there changes this event too.
    /// </summary>
    public static void ContentObtained(IContent content) =>
        AttributionProductEvent(AnalyticEvent.ContentObtained, ContentAnalyticsUtility.CreateContentInfo(content));

    public static void SendInGameTrackingEvent(int counter, int activationNumber) =>
        AttributionProductEvent(AnalyticEvent.InGameTracking, ("Counter", counter), ("ActivationNumber", activationNumber));

    /// How often each hero used each skill, by the numbers of the skills.
    public static void SkillsUsed(IReadOnlyDictionary<string, SortedDictionary<int, int>> uses) =>
        AttributionProductEvent("SkillsUsed", ("Uses", uses));

    public static void SendInGameEventTrack(PerformanceTrackingData? performanceTrackingData, Dictionary<string, object?>? data)
    {
        // A dictionary from the caller is filled in place, so the caller sees the added figures
        // afterwards. Null is replaced by a new one.
        data ??= [];
        // The figures come last and overwrite entries that the caller has stored under the same
        // keys.
        AddPerformanceTrackingData(performanceTrackingData, data);
        AttributionProductEvent(AnalyticEvent.InGameEventTrack, data);
    }

    /// Shares are reported in percent; without a record all are 0.
    public static void AddPerformanceTrackingData(PerformanceTrackingData? tracking, Dictionary<string, object?> data)
    {
        // With an empty record in place of null, each key below is still written, and receivers
        // need not handle missing ones.
        tracking ??= new();
        data["AverageFPS"] = tracking.AverageFps;
        data["SlowFrameRatio"] = Percent(tracking.SlowFrameRatio);
        data["InBattleFps"] = tracking.InBattleFps;
        data["InBattleSfr"] = Percent(tracking.InBattleSfr);
        data["FreePlayFps"] = tracking.FreePlayFps;
        data["FreePlaySfr"] = Percent(tracking.FreePlaySfr);
        data["CinematicFps"] = tracking.CinematicFps;
        data["CinematicSfr"] = Percent(tracking.CinematicSfr);
        // These two are written as they are, while the ratios above are multiplied by 100 first.
        data["InBattlePercent"] = tracking.InBattlePercent;
        data["FreePlayPercent"] = tracking.FreePlayPercent;

        // Gives whole percents: 0.034 becomes 3 and 0.004 becomes 0. Halves go to the even number,
        // so 0.125 becomes 12.
        static int Percent(float share) => (int)MathF.Round(share * 100);
    }

    /// Reports that hardly any pictures were slow over a number of missions.
    public static void GoodPerformanceDetected(int campaignLevel, int slowFrameRatio) =>
        AttributionProductEvent(
            AnalyticEvent.GoodPerformanceDetected,
            ("CampaignLevel", campaignLevel),
            ("SlowFrameRatio", slowFrameRatio)
        );

    /// What the quality controller has changed, and why.
    public static void ReportSwitchingSettingsData(Dictionary<string, object?> data) =>
        AttributionProductEvent(AnalyticEvent.SwitchingGraphicsSettings, data);

    public static void CapturePet(PetId petId) => AttributionProductEvent(AnalyticEvent.CapturePet, ("PetId", petId));

    /// <summary>
    /// Care is reported under the event LevelUpPet, with the amount as CareCount.
    /// </summary>
    public static void CarePet(PetId petId, int careAmount, int stage) =>
        AttributionProductEvent(AnalyticEvent.LevelUpPet, ("PetId", petId), ("CareCount", careAmount), ("Stage", stage));

    public static void EquipPet(PetId petId) => AttributionProductEvent(AnalyticEvent.EquipPet, ("PetId", petId));

    public static void PetDuelStarted() => AttributionProductEvent(AnalyticEvent.PetDuelStarted);

    /// <summary>
    /// Result and stages are taken as plain Enum, so enums of any type fit. The price is that the
    /// compiler does not notice a stage passed as the result; the order of arguments matters.
    /// </summary>
    public static void PetDuelFinished(Enum result, PetId playerPetId, Enum playerStage, PetId enemyPetId, Enum enemyStage) =>
        AttributionProductEvent(
            AnalyticEvent.PetDuelFinished,
            ("Result", result),
            ("PlayerPetId", playerPetId),
            ("PlayerStage", playerStage),
            ("EnemyPetId", enemyPetId),
            ("EnemyStage", enemyStage)
        );

    /// <summary>
    /// The house is stored as Answer here, while the three events below use HouseId.
    /// </summary>
    public static void HousesTestAnswer(int questionNumber, HouseId houseId) =>
        AttributionProductEvent(AnalyticEvent.HousesTestAnswer, ("QuestionNumber", questionNumber), ("Answer", houseId));

    public static void HousesTestComplete(HouseId houseId) =>
        AttributionProductEvent(AnalyticEvent.HousesTestComplete, ("HouseId", houseId));

    public static void HousesTestHouseChange(HouseId houseId) =>
        AttributionProductEvent(AnalyticEvent.HousesTestHouseChange, ("HouseId", houseId));

    public static void HousesTestHouseConfirmed(HouseId houseId) =>
        AttributionProductEvent(AnalyticEvent.HousesTestHouseConfirmed, ("HouseId", houseId));
}

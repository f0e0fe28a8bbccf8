/*
 * Looks up what the clear of a stage opens by building the full list of openings and keeping those
 * with the given stage id. OpeningGreeter queues the matches, and PopupOpening shows the icon and
 * name of each. The list is lazy and not kept, so each pass reads the settings, the hero offer and
 * the first day anew.
 */
namespace Brimoth;

/// <summary>What the first clear of a stage opens.</summary>
public static class StageOpenings
{
    public static IEnumerable<Opening> Of(int stageId) => All().Where(opening => opening.StageId == stageId);

    private static IEnumerable<Opening> All()
    {
        var config = TableManager.Require<DesignGameConfig>();
        yield return new(config._openAdsBuff, 822610, "potion-red");
        yield return new(config._openMenuCharacteristic, 822611, "character-points");
        yield return new(config._openMenuDungeon, 822612, "dungeon-key");
        yield return new(config._passiveSlotOpenStage.FirstOrDefault(), 822613, "spell-book");
        yield return new(config._openMenuAccessory, 822614, "belt");
        yield return new(config._openMenuTown, 822615, "house");
        yield return new(config._openMenuPet, 822616, "paw");
        // The second element holds the stage id; a missing or shorter list gives null, which
        // ParseId turns into 0.
        yield return new(ParseId(config._openMenuTreasure?.ElementAtOrDefault(1)), 822617, "chest-closed");
        yield return new(config._openMenuCharm, 822618, "ring");
        yield return new(config._openMenuMastery, 822619, "star");
        yield return new(config._openMenuPattern, 822620, "pattern-tile");
        yield return new(config._openMenuSoulStone, 822621, "soul-stone");
        yield return new(config._openMenuAltar, 822622, "candle");
        yield return new(config._openMenuWorldBoss, 822623, "mask");
        yield return new(config._openMenuPowerStone, 822626, "power-stone");
        // Without a hero offer the id is 0, so the entry matches no positive stage id.
        yield return new(GachaManager.Instance.FindHeroOffer()?._openStage ?? 0, 822624, "crown");
        foreach (var stageId in UtilXml.Split(TableManager.GameConfig("open_PromotionStage")))
        {
            yield return new(ParseId(stageId), 822625, "trophy");
        }

        foreach (var opening in FirstDay.Openings)
        {
            yield return opening;
        }
    }

    /// <summary>
    /// Missing or non-numeric text gives 0 instead of throwing, so one bad setting doesn't stop the
    /// openings after it.
    /// </summary>
    private static int ParseId(string? text) => int.TryParse(text, out var stageId) ? stageId : 0;

    /// <param name="Icon">In the atlas "Icon/Items".</param>
    public sealed record Opening(int StageId, int NameText, string Icon);
}

/*
 * Turns the arguments and the progress of a goal into the words that its description shows.
 * ToStringArg asks GetNeedArg which kind of placeholder stands at an index, then reads the name
 * from the table of that kind; a kind without a case gives the number itself. The kinds come from
 * CalcDescription, so it must have run first, as it does when the row is fetched through GetData.
 * An argument whose own row is missing mostly gives an empty string, while a missing row that
 * another row names throws.
 */
using System.Globalization;

namespace Brimoth;

public sealed partial class DesignCriteria
{
    /// <summary>Throws when a row that the description needs is missing.</summary>
    internal static T RequireRow<T>(T? row, string kind, int id) where T : class =>
        row ?? throw new KeyNotFoundException($"There is no {kind} {id}.");

    public sealed partial class Data
    {
        /// <summary>
        /// Ids for Texts.Get, looked up at each call so that the name follows the language in use.
        /// </summary>
        private const int StatUpgradeText = 20412;
        private const int PresetUpgradeText = 20413;

        /// <summary>
        /// A slot without an entry gives an empty name in ToStringArg. The argument is cast to a
        /// slot unchecked, so an unknown number ends the same way.
        /// </summary>
        private static readonly Dictionary<DesignEquipment.Data.Slot, int> SlotNameTexts = new()
        {
            [DesignEquipment.Data.Slot.Weapon] = 20512,
            [DesignEquipment.Data.Slot.Armor] = 20513,
            [DesignEquipment.Data.Slot.Accessory] = 20514,
            [DesignEquipment.Data.Slot.Charm] = 20515,
            [DesignEquipment.Data.Slot.Artifact] = 20516,
        };

        /// <summary>The progress as lines of missions show it.</summary>
        public string GetValue(long value) =>
            _value == "unit" ? UnitNumberLabel.ConvertUnitText(value) : string.Format(_value, value);

        /// <summary>What stands at a place of the description: the name of the row that the argument means.</summary>
        public string ToStringArg(int index, int id) => GetNeedArg(index) switch
        {
            "{item}" => Name(TableManager.Get<DesignItem>()?.GetData(id)?._name),
            "{world}" => FindArg("{stage}") >= 0 ? WorldOfStage(id) : Name(World(id)._name),
            "{gacha}" => GachaManager.Instance.GetGachaGroupWithStepGruopId(id)?.GetName() ?? "",
            "{monster}" => Name(TableManager.Get<DesignCharacter>()?.GetData(id)?._name),
            "{stage}" => Stage(id),
            "{upgrade}" => Name(TableManager.Get<DesignUpgrade>()?.GetData(id)?._name),
            "{upgradetype}" => UpgradeType(id),
            "{itemgrade}" or "{grade}" => Name(TableManager.Get<DesignItemGrade>()?.GetData(id)?._name),
            "{equipment}" => SlotNameTexts.TryGetValue((DesignEquipment.Data.Slot)id, out var text) ? Name(text).ToLowerInvariant() : "",
            "{skillgrade}" => Name(TableManager.Get<DesignSkillGrade>()?.GetData(id)?._name),
            "{skillfame}" => Name(TableManager.Get<DesignSkillFame>()?.GetData(id)?._name),
            "{skill}" => Name(TableManager.Get<DesignCharacterSkill>()?.FindSkillId(id)?._name),
            "{relic}" => Relic(id),
            "{legend}" => Name(TableManager.Get<DesignLegend>()?.GetData(id)?._name),
            "{legendfame}" => Name(TableManager.Get<DesignLegendFame>()?.GetData(id)?._name),
            "{facility}" => Name(TableManager.Get<DesignFacility>()?.GetData(id)?.name),
            _ => id.ToString(CultureInfo.InvariantCulture),
        };

        /// <summary>
        /// Null stands for a row that was not found, which lets the callers chain lookups with ?.
        /// and still get a string.
        /// </summary>
        private static string Name(int? text) => text is { } id ? Texts.Get(id) : "";

        private static DesignWorld.Data World(int id) => RequireRow(TableManager.Get<DesignWorld>()?.GetData(id), "world", id);

        /// <summary>
        /// Serves descriptions that also hold "{stage}": the argument is then a stage id, and the
        /// world is found through it. An unknown stage gives "", but a stage whose world is unknown
        /// throws.
        /// </summary>
        private static string WorldOfStage(int id) =>
            TableManager.Get<DesignStage>()?.GetData(id) is { } stage ? Name(World(stage._worldId)._name) : "";

        private static string Stage(int id)
        {
            if (TableManager.Get<DesignStage>()?.GetData(id) is not { } stage)
            {
                Log.Normal($"ToStringArg stage not fined {id}");
                return "";
            }

            var name = Texts.Get(stage._name);
            // An empty text counts as a missing name; going on would show a number or a world with
            // no stage name to go with it.
            if (name.Length == 0)
            {
                Log.Normal($"ToStringArg stage not name {stage._name}");
                return "";
            }

            // Such a name places the number itself: "Cave {stageValue}" with _stage 7 becomes
            // "Cave 7". Returning here keeps the numbering below from being added as well.
            if (name.Contains("{stageValue}", StringComparison.Ordinal))
            {
                return name.Replace("{stageValue}", stage._stage.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
            }

            // With the number that the top bar and the map show.
            return World(stage._worldId).IsNormalWorld() ? $"{StageNames.Number(stage)} {stage.GetWorldName()}" : StageNames.Of(stage);
        }

        private string UpgradeType(int id)
        {
            // With "{upgrade}" in the same description the argument is the id of an upgrade, whose
            // row must exist and gives the type; otherwise it is the type number itself.
            var type = FindArg("{upgrade}") >= 0
                ? RequireRow(TableManager.Get<DesignUpgrade>()?.GetData(id), "upgrade", id)._type
                : (DesignUpgrade.Data.Type)id;
            return type switch
            {
                DesignUpgrade.Data.Type.Stat => Name(StatUpgradeText),
                DesignUpgrade.Data.Type.Upgrade => Name(PresetUpgradeText),
                _ => "",
            };
        }

        /// <summary>
        /// Needs three rows in turn: the relic, its group, and the world of that group. Only an
        /// unknown relic gives ""; the other two throw when missing.
        /// </summary>
        private static string Relic(int id)
        {
            if (TableManager.Get<DesignRelic>()?.GetData(id) is not { } relic)
            {
                return "";
            }

            var group = RequireRow(TableManager.Get<DesignRelicGroup>()?.GetData(relic._relicGroup), "relic group", relic._relicGroup);
            return Texts.Format(Texts.RelicName, World(group._world)._order, relic._stage, Name(relic._name));
        }
    }
}

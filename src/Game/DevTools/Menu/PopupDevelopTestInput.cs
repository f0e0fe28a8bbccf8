/*
 * Shows one form for all input types, with only the fields that the chosen type needs. InitPopup
 * has to run before OK is pressed, as it stores the type that later selects the hints and the
 * action. OK runs Submit, whose methods read the fields through the helpers at the end of this
 * class. Those helpers differ in what they do with blank or unreadable text, and this decides
 * whether an action goes on or stops.
 */
using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>The form for a developer action that needs values. Field 0 is "Input"; the numbered ones lie in "InputSet".</summary>
/// <remarks>No action reads the field "Count".</remarks>
public sealed partial class PopupDevelopTestInput : PopupBase
{
    /// <summary>Each type has ten numbers from here on: the hints of its fields.</summary>
    private const int FirstHintText = 829100;
    /// <summary>
    /// Leaves room for fields 0 to 9; with a higher LastField the hints would run into those of the
    /// next type.
    /// </summary>
    private const int HintsPerType = 10;
    private const int GuideMissionHintText = 829041;

    private const int LastField = 9;
    private const int FieldPitch = 92;
    private const int CountX = -240;

    /// <summary>Of the frame without any field.</summary>
    private const int EmptyHeight = 232;

    private InputType _inputType;

    /// <summary>
    /// The names are matched with button names by the developer menu and shown as the title; the
    /// numbers select the hint texts. Changing either one breaks that link.
    /// </summary>
    public enum InputType
    {
        None = 0,
        GuestLogin = 1,
        GuestLoginLocal = 2,
        AddItem = 3,
        AddChar = 4,
        SetTeamLevelExp = 5,
        AddTeamLevelExp = 6,
        SetTeamLevel = 7,
        ClearStage = 8,
        ResetStage = 9,
        UpgradeLevel = 10,
        TutorialReset = 11,
        AddStorage = 12,
        MissionReset = 13,
        MissionClear = 14,
        PowerStoneLevel = 15,
        AchievementReset = 16,
        SetEquipmentLevel = 17,
        SetLegendLevel = 18,
        OfflineReward = 19,
        GotoGuideMission = 20,
        ScenarioReset = 21,
        LearnSkill = 23,
        SetSkill = 24,
        SetCharacteristic = 25,
        CopyUser = 26,
        AddTreasure = 27,
        RelicLevel = 28,
        AddAdsBuffExp = 29,
        SetKeepMark = 30,
        SetGachaLevel = 31,
        SetGacha10000 = 32,
        SetMastery = 33,
        AddSoulStone = 34,
        ChangeAccountDate = 35,
        AddPattern = 36,
    }

    private UIButton OK => Node.Require<UIButton>("OK");

    public void InitPopup(InputType type)
    {
        _inputType = type;
        Node.SetText("Top/Title/Label", type.ToString());

        var (first, last) = FieldsOf(type);
        // The numbered fields lie below this node, so it can go when only field 0 is used.
        Node.SetActive("Top/InputSet", last > 0);
        // Goes through all ten fields, so that the result does not depend on which were active
        // before.
        for (var number = 0; number <= LastField; number++)
        {
            Field(number).Node.SetActive(number >= first && number <= last);
        }

        for (var number = first; number <= last; number++)
        {
            var field = Field(number);
            // The first field sits at 0 and each further one 92 lower: fields 1 to 4 lie at 0,
            // -92, -184 and -276.
            field.Node.Position = new Vector3(0, (first - number) * FieldPitch, 0);
            (field.Value, field.Hint, field.DefaultButton) = ("", HintOf(number), OK);
        }

        FitFrame(last - first + 1);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "OK":
                // Only a FormatException is caught here; others pass on to the caller.
                try
                {
                    Submit?.Invoke();
                }
                catch (FormatException)
                {
                    // A field holds no number: nothing is sent, and the form stays for another try.
                }

                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// First and last field, both included. A type that is not named here gets fields 1 and 2, and
    /// an action must read only fields inside its range, since hidden ones are not cleared.
    /// </summary>
    private static (int First, int Last) FieldsOf(InputType type) => type switch
    {
        InputType.GuestLogin or InputType.GuestLoginLocal or InputType.SetTeamLevelExp or InputType.AddTeamLevelExp
            or InputType.SetTeamLevel or InputType.ResetStage or InputType.TutorialReset or InputType.SetLegendLevel
            or InputType.OfflineReward => (0, 0),
        InputType.ScenarioReset => (0, 3),
        InputType.AchievementReset or InputType.GotoGuideMission or InputType.SetGacha10000 => (1, 1),
        InputType.UpgradeLevel or InputType.AddStorage or InputType.AddSoulStone or InputType.ChangeAccountDate => (1, 3),
        InputType.AddChar or InputType.LearnSkill or InputType.SetSkill or InputType.CopyUser => (1, 4),
        _ => (1, 2),
    };

    /// <summary>
    /// AddItem has the number 3, so its field 2 takes text 829100 + 30 + 2 = 829132.
    /// GotoGuideMission instead shows the id of the current mission, as long as that is above 0.
    /// </summary>
    private string HintOf(int field) =>
        _inputType == InputType.GotoGuideMission && GuideMissionManager.Instance.GetGuideMission()._missionId is > 0 and var current
            ? Texts.Format(GuideMissionHintText, current)
            : Texts.Get(FirstHintText + ((int)_inputType * HintsPerType) + field);

    /// <summary>
    /// The frame grows by 92 for each field, and the top moves up by half of that. Two fields give
    /// a height of 416, the top at 92 and OK at -138.
    /// </summary>
    private void FitFrame(int fieldCount)
    {
        var fields = fieldCount * FieldPitch;
        Node.Require<UISprite>("Frame").Height = EmptyHeight + fields;
        Node.Require("Top").Position = new Vector3(0, fields / 2, 0);
        OK.Node.Position = new Vector3(0, -(fields + FieldPitch) / 2, 0);
        // Copies the height of OK, so OK has to be placed first.
        Node.Require("Count").Position = OK.Node.Position with { X = CountX };
    }

    private UIInput Field(int number) => Node.Require<UIInput>(number == 0 ? "Top/Input" : $"Top/InputSet/Input{number}");

    private bool IsEmpty(int field) => string.IsNullOrWhiteSpace(Field(field).Value);

    /// <exception cref="FormatException">The field holds no such number.</exception>
    private T Number<T>(int field) where T : IBinaryInteger<T> =>
        T.TryParse(Field(field).Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"Field {field} holds no whole number.");

    private int Number(int field) => Number<int>(field);

    /// <summary>
    /// Only a blank field takes the default; text that is no number still throws.
    /// </summary>
    private int Number(int field, int whenEmpty) => IsEmpty(field) ? whenEmpty : Number(field);

    /// <summary>
    /// Never throws on bad text: blank, "abc" and a number too large for an int, such as
    /// 3000000000, all give 0.
    /// </summary>
    private int NumberOrZero(int field) => int.TryParse(Field(field).Value, CultureInfo.InvariantCulture, out var number) ? number : 0;
}

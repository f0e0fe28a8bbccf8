/*
 * Reads and writes small values in the app's key-value store, addressed by an enum member or by a
 * raw string key. The enum overloads turn their member into a key through GetOptionKey; lists,
 * flags and whole objects are first packed into one text. Everything goes to the store on each
 * call except the language, which is cached in _curLang and must be reset whenever the store is
 * replaced. ChangeAccount and DeleteAll wipe through DeleteAllExcept, which does that reset.
 */
using System.Globalization;
using System.Text.Json;

namespace Brimoth;

/// <summary>
/// The settings of this device, as opposed to those of the account. They reach the disk whole at the end of the frame,
/// so what is written in one call is kept or lost together.
/// </summary>
public static class Option
{
    /// <summary>
    /// Has no "Option_" prefix, so no key built from the enum can equal it. Every wipe drops it
    /// too, so after DeleteAll the next ChangeAccount has no stored account to match.
    /// </summary>
    private const string SaveUserKey = "SaveUserKey";
    /// <summary>
    /// A raw key in the same form as the enum's keys: a member of OptionType named NewHeroes would
    /// share this entry.
    /// </summary>
    private const string NewHeroesKey = "Option_NewHeroes";
    /// <summary>
    /// Indexed by the numeric value of the member, so the values must run from 0 without gaps or
    /// duplicates. Language is the tenth member, value 9, and _keyList[9] is "Option_Language".
    /// Take stops before Max, so Max and anything after it has no key.
    /// </summary>
    private static readonly string[] _keyList = [.. Enum.GetValues<OptionType>().Take((int)OptionType.Max).Select(t => $"Option_{t}")];
    /// <summary>
    /// The serializer skips public fields by default; without IncludeFields they would be missing
    /// from what Save writes and Load reads.
    /// </summary>
    private static readonly JsonSerializerOptions Json = new() { IncludeFields = true };

    /// <summary>
    /// Empty means "not read yet", not a language.
    /// </summary>
    private static SupportLanguage.Language _curLang = SupportLanguage.Language.Empty;

    private static Preferences Store => App.Current.Preferences;

    /// <summary>Forgets what was read; a new run of the game reads it again.</summary>
    public static void InitOptionKey() => _curLang = SupportLanguage.Language.Empty;

    /// <summary>
    /// Throws IndexOutOfRangeException for Max, which has no entry in the list.
    /// </summary>
    public static string GetOptionKey(OptionType type) => _keyList[(int)type];

    // ---- By kind

    public static string GetOption(OptionType option, string defaultOption) => GetOption(GetOptionKey(option), defaultOption);

    public static int GetOption(OptionType option, int defaultOption) => GetOption(GetOptionKey(option), defaultOption);

    public static float GetOption(OptionType option, float defaultOption) => Store.GetFloat(GetOptionKey(option), defaultOption);

    /// <summary>True only for a stored 1.</summary>
    public static bool GetOption(OptionType option, bool defaultOption) => GetOption(option, defaultOption ? 1 : 0) == 1;

    /// <summary>
    /// Writing Language through here bypasses _curLang, and GetLanguage goes on returning the
    /// cached value; SetLanguage keeps both in step.
    /// </summary>
    public static void SetOption(OptionType option, string value) => Store.Set(GetOptionKey(option), value);

    public static void SetOption(OptionType option, int value) => Store.Set(GetOptionKey(option), value);

    public static void SetOption(OptionType option, float value) => Store.Set(GetOptionKey(option), value);

    /// <summary>
    /// Stored as the integers 1 and 0, the form in which the bool overload of GetOption reads it
    /// back.
    /// </summary>
    public static void SetOption(OptionType option, bool value) => Store.Set(GetOptionKey(option), value ? 1 : 0);

    // ---- By raw key

    public static string GetOption(string option, string defaultOption) => Store.GetText(option, defaultOption);

    public static int GetOption(string option, int defaultOption) => Store.GetInt(option, defaultOption);

    public static void SetOption(string option, string value) => Store.Set(option, value);

    public static void SetOption(string option, int value) => Store.Set(option, value);

    public static void Remove(string option) => Store.Remove(option);

    // ---- Language

    public static SupportLanguage.Language GetLanguage()
    {
        if (_curLang == SupportLanguage.Language.Empty)
        {
            // ReadLanguage never returns Empty, so one read fills the cache until it is reset.
            _curLang = ReadLanguage(OptionType.Language);
        }

        return _curLang;
    }

    /// <summary>
    /// Stores the name, not the number, so reordering the languages leaves saved choices valid.
    /// Setting Empty clears the cache and stores "Empty", which the next GetLanguage turns into
    /// English.
    /// </summary>
    public static void SetLanguage(SupportLanguage.Language language)
    {
        _curLang = language;
        SetOption(OptionType.Language, language.ToString());
    }

    /// <summary>The language of the first start.</summary>
    public static SupportLanguage.Language GetLanguageOrg() => ReadLanguage(OptionType.LanguageOrg);

    public static void SetLanguageOrg(SupportLanguage.Language language) => SetOption(OptionType.LanguageOrg, language.ToString());

    private static SupportLanguage.Language ReadLanguage(OptionType option)
    {
        // With nothing stored the name is that of Unknown, a member of the enum, so a missing
        // entry is not the same case as an unreadable one, which ends in English.
        var name = GetOption(option, nameof(SupportLanguage.Language.Unknown));
        if (Util.TryFindEnumValue<SupportLanguage.Language>(name, out var language) && language != SupportLanguage.Language.Empty)
        {
            return language;
        }

        Log.Warning($"There is no language \"{name}\"; using English.");
        return SupportLanguage.Language.English;
    }

    // ---- Lists and marks of single features

    /// <summary>The flags of a preset slot, padded with false up to <paramref name="useSlot"/>; null when none are stored.</summary>
    public static List<bool>? GetSkillAutoSetting(int slot, int useSlot) => GetFlags(OptionType.SkillAutoSetting, slot, useSlot);

    public static void SetSkillAutoSetting(int slot, List<bool> saves) => SetFlags(OptionType.SkillAutoSetting, slot, saves);

    /// <inheritdoc cref="GetSkillAutoSetting"/>
    public static List<bool>? GetSkillAutoSettingCustom(int slot, int useSlot) => GetFlags(OptionType.SkillAutoSettingCustom, slot, useSlot);

    public static void SetSkillAutoSettingCustom(int slot, List<bool> saves) => SetFlags(OptionType.SkillAutoSettingCustom, slot, saves);

    public static List<int> GetUpgradeNew() => GetNumbers(OptionType.UpgradeNew);

    /// <summary>
    /// Replaces the whole stored list; to add one number, read the list, add to it and write it
    /// back.
    /// </summary>
    public static void UpdateUpgradeNew(List<int> list) => SetNumbers(OptionType.UpgradeNew, list);

    public static List<int> GetTrialNew() => GetNumbers(OptionType.NewTrialWorld);

    public static void UpdateTrialNew(List<int> list) => SetNumbers(OptionType.NewTrialWorld, list);

    public static List<int> GetNormalWorldOpenAlert() => GetNumbers(OptionType.NormalWorld_OpenAlert);

    public static void UpdateNormalWorldOpenAlert(List<int> list) => SetNumbers(OptionType.NormalWorld_OpenAlert, list);

    /// <summary>By the id of their row.</summary>
    public static List<int> GetNewHeroes() => Util.GetSplitList<int>(GetOption(NewHeroesKey, ""));

    public static void UpdateNewHeroes(List<int> list) => SetOption(NewHeroesKey, string.Join(',', list));

    /// <summary>
    /// A missing entry counts as 1, so the charm mark is on until UpdateNewCharm stores 0, and on
    /// again after a wipe.
    /// </summary>
    public static bool IsNewCharm() => GetOption(OptionType.NewCharm, 1) == 1;

    public static void UpdateNewCharm() => SetOption(OptionType.NewCharm, 0);

    /// <summary>
    /// Writes two entries per mission. With a lastCriteriaVal below 1 the mark is stored but
    /// GetNewSpecialMission won't read it: 0 and true come back as 0, with the caller's isNew
    /// untouched.
    /// </summary>
    public static void SetSpecialMissionNew(int specialMissionId, int lastCriteriaVal, bool isNew)
    {
        SetOption($"Option_SpecialMission_ID_{specialMissionId}", lastCriteriaVal);
        SetOption($"Option_SpecialMission_ISNEW_{specialMissionId}", isNew ? 1 : 0);
    }

    /// <summary>The value last reached, and its mark; 0 without one, and the mark then stays as it was.</summary>
    public static int GetNewSpecialMission(int specialMissionId, ref bool isNew)
    {
        var value = GetOption($"Option_SpecialMission_ID_{specialMissionId}", 0);
        if (value < 1)
        {
            return 0;
        }

        isNew = GetOption($"Option_SpecialMission_ISNEW_{specialMissionId}", 0) == 1;
        return value;
    }

    /// <summary>
    /// The slot number is appended to the key, so slot 2 of SkillAutoSetting lies under
    /// "Option_SkillAutoSetting2". An empty list is saved as an empty text and therefore comes back
    /// as null.
    /// </summary>
    private static List<bool>? GetFlags(OptionType option, int slot, int useSlot)
    {
        var text = GetOption(GetOptionKey(option) + slot.ToString(CultureInfo.InvariantCulture), "");
        if (text.Length == 0)
        {
            return null;
        }

        var flags = Util.GetSplitList<bool>(text);
        // Only lengthens: "True,False" with a useSlot of 4 gives True, False, False, False, while
        // a longer list keeps its extra flags.
        while (flags.Count < useSlot)
        {
            flags.Add(false);
        }

        return flags;
    }

    private static void SetFlags(OptionType option, int slot, List<bool> flags) =>
        SetOption(GetOptionKey(option) + slot.ToString(CultureInfo.InvariantCulture), string.Join(',', flags));

    private static List<int> GetNumbers(OptionType option) => Util.GetSplitList<int>(GetOption(option, ""));

    /// <summary>
    /// The numbers 3 and 12 are stored as "3,12", which GetNumbers splits again.
    /// </summary>
    private static void SetNumbers(OptionType option, List<int> numbers) => SetOption(option, string.Join(',', numbers));

    // ---- Whole objects

    /// <summary>Null when the key is absent; a text that holds no such object is an error.</summary>
    public static T? Load<T>(string name) where T : class =>
        Store.Has(name) ? JsonSerializer.Deserialize<T>(Convert.FromBase64String(Store.GetText(name)), Json) : null;

    /// <summary>
    /// Packs the object as JSON in UTF-8 and then Base64, the steps Load undoes in reverse. The
    /// members written are those of T, not of a derived class. Renaming a member of T makes Load
    /// ignore its old value.
    /// </summary>
    public static void Save<T>(string name, T instance) where T : class =>
        Store.Set(name, Convert.ToBase64String(JsonSerializer.SerializeToUtf8Bytes(instance, Json)));

    // ---- Wiping

    /// <summary>
    /// Forgets everything. With <paramref name="isNotTempSave"/> the accepted terms and the login id stay, for without
    /// the id a guest never finds his account again.
    /// </summary>
    public static void DeleteAll(bool isNotTempSave) =>
        DeleteAllExcept(isNotTempSave ? [OptionType.ServicesPolicy, OptionType.LoginID] : []);

    /// <summary>A different account starts with fresh settings, except those that belong to the device.</summary>
    public static void ChangeAccount(string userKey)
    {
        // The same account signing in again keeps all its settings.
        if (GetOption(SaveUserKey, "") == userKey)
        {
            return;
        }

        DeleteAllExcept(
            OptionType.Original_Screen_Width, OptionType.Original_Screen_Height, OptionType.LoginID, OptionType.GoogleID,
            OptionType.AppleID, OptionType.ServicesPolicy, OptionType.FirstOpenDateTime, OptionType.SelectedConfig);
        SoundManager.Instance.SaveVolum();
        // The switches are derived from the current volumes: a volume of 0 stores off, anything
        // above stores on.
        SetOption(OptionType.EnableMusic, SoundManager.Instance.GetBGMVolume() > 0);
        SetOption(OptionType.EnableSFX, SoundManager.Instance.GetSEVolume() > 0);
        SetOption(OptionType.Android_Permission, "TRUE");
        // Must follow the wipe, which would remove it; without it the next sign-in of this account
        // would wipe the settings again.
        SetOption(SaveUserKey, userKey);
        // The wipe has dropped both stored languages and the cached one, so this has to come after
        // it.
        SupportLanguageList.InitLanguageOption();
    }

    private static void DeleteAllExcept(params OptionType[] kept)
    {
        // ToDictionary reads the kept values at once, before Replace discards the old contents.
        // Keys that aren't stored are left out rather than saved as blanks. A type listed twice
        // would throw if its key is stored.
        var values = kept.Select(GetOptionKey).Where(Store.Has).ToDictionary(k => k, k => Store.GetText(k));
        Store.Replace(values);
        // Otherwise GetLanguage would go on returning a language that is no longer stored.
        _curLang = SupportLanguage.Language.Empty;
    }

    /// <summary>The name after "Option_" is the key on the disk.</summary>
    public enum OptionType
    {
        /// <summary>
        /// Members may change places, since only their names reach the disk, but a renamed one
        /// loses its stored value. New ones go before Max, without explicit numbers.
        /// </summary>
        BGMVolume,
        SEVolume,
        Original_Screen_Width,
        Original_Screen_Height,
        Android_Permission,
        LoginID,
        GoogleID,
        AppleID,
        ServicesPolicy,
        Language,
        Achievement_Filter_Gold,
        Achievement_Filter_Silver,
        Achievement_Filter_Bronze,
        BeginnerMissionUserID,
        BeginnerMission,
        SelectedConfig,
        NewTowerSkill,
        SkillAutoSetting,
        SkillAutoSettingCustom,

        /// <summary>Minutes; 0 is off.</summary>
        SleepModeTime,
        EnableSystemSleep,
        EnableMusic,
        EnableSFX,
        EnableScreenShaking,
        EnableEffect,
        EnableDamageFont,
        EnablePush,
        AchievementNew,
        RequestStoreReview,
        RequestStoreReviewCount,
        FirstOpenDateTime,
        LanguageOrg,
        Skin,
        UpgradeNew,
        EnableGatchaSkipEffect,
        CharacterUpgradeCount,
        PotentialEffectSkip,
        NewTrialWorld,
        NewCharm,
        SellTypeALL,
        NewTreasure,
        NewTreasureGlobalMenu,
        NewCharacteristic,
        NewCharacteristicGlobalMenu,
        NormalWorld_OpenAlert,
        NewCharacteristic_Tower,
        RandomOptionAutoSave,
        RandomOptionAuto,
        ShopProductPopupTime,
        New7dMission,
        AchievementOpenClearStage,
        MasteryPage,
        NewMissionPersonal,
        PatternSort,
        PatternAuto,
        EventShopDailyId,
        EventShopDailyReqTime,
        SelectedGameServer,
        /// <summary>
        /// Marks the end of the list and is not a setting.
        /// </summary>
        Max,
    }
}

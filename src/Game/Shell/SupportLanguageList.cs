using static Brimoth.SupportLanguage;

namespace Brimoth;

/// <summary>The languages that a template offers, and the one to begin with.</summary>
public sealed class SupportLanguageList : Component
{
    /// <summary>In the order shown.</summary>
    public Language[] _supportLanguageList = [];

    /// <summary>The locale last read, such as "en_GB".</summary>
    public static string mCurrentDeviceLanguage = "";

    /// <summary>Those that the language screen lists, as far as this machine has a font for them.</summary>
    public static IEnumerable<Language> GetOffered() => ResManager.RequireObject("Popup/", "Prefab_Popup_OptionLanguageSelect")
        .Require<SupportLanguageList>(nameof(SupportLanguageList))._supportLanguageList.Where(HasFont);

    /// <summary>The chosen language, or English where that is not offered.</summary>
    public static Language GetShownLanguage() => GetOffered().Contains(Option.GetLanguage()) ? Option.GetLanguage() : Language.English;

    /// <summary>The language of the first start, as the system suggests it.</summary>
    public static Language GetCurrentSystemLanguage()
    {
        var locale = GetLocale().ToLowerInvariant();
        return locale.Split('_')[0] switch
        {
            "zh" => locale.EndsWith("_cn", StringComparison.Ordinal) || locale.EndsWith("_sg", StringComparison.Ordinal)
                ? Language.Chinese_Simple
                : Language.Chinese,
            "ko" => Language.Korean,
            "ja" => Language.Japanese,
            "fr" => Language.French,
            "ru" => Language.Russian,
            "pt" => Language.Portuguese,
            "de" => Language.German,
            "es" => Language.Spanish,
            "th" => Language.Thai,
            "it" => Language.Italian,
            "id" => Language.Indonesian,
            "vi" => Language.Vietnamese,
            "tr" => Language.Turkish,
            "hi" => Language.Hindi,
            "ms" => Language.Malaysia,
            _ => Language.English,
        };
    }

    public static string GetLocale()
    {
        mCurrentDeviceLanguage = $"{SystemLanguageHelper.GetSystemLanguage()}_{SystemLanguageHelper.GetLocaleCountry()}";
        return mCurrentDeviceLanguage;
    }

    /// <summary>Settles the language where none is chosen yet or its letters can't be shown, and remembers the first one.</summary>
    public static void InitLanguageOption()
    {
        if (Option.GetLanguage() == Language.Unknown)
        {
            Option.SetLanguage(GetCurrentSystemLanguage());
        }

        if (!HasFont(Option.GetLanguage()))
        {
            Option.SetLanguage(Language.English);
        }

        if (Option.GetLanguageOrg() == Language.Unknown)
        {
            Option.SetLanguageOrg(Option.GetLanguage());
        }
    }

    /// <summary>These need a font of the machine: Korean for its texts, the others for the units of their numbers.</summary>
    private static bool HasFont(Language language) => language switch
    {
        Language.Korean => CanShow('한'),
        Language.Chinese => CanShow('萬'),
        Language.Chinese_Simple => CanShow('亿'),
        Language.Japanese => CanShow('億'),
        _ => true,
    };

    private static bool CanShow(char letter) => Engine.App.Current.DefaultFont?.CanShow(letter) == true;
}

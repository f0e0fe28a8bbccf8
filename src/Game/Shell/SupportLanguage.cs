namespace Brimoth;

/// <summary>The languages that the text tables can hold.</summary>
public static class SupportLanguage
{
    /// <summary>Selects the column of the text tables; the settings keep the name.</summary>
    public enum Language
    {
        English = 1,
        French = 2,
        German = 3,
        Hindi = 4,
        Indonesian = 5,
        Italian = 6,
        Portuguese = 7,
        Russian = 8,
        Spanish = 9,
        Thai = 10,
        Turkish = 11,
        Vietnamese = 12,
        Korean = 13,
        Chinese = 14,
        Chinese_Simple = 15,
        Japanese = 16,
        Malaysia = 17,

        /// <summary>None chosen yet.</summary>
        Unknown = 1000,

        /// <summary>Not read yet.</summary>
        Empty = 1001,
    }
}

/// <summary>How many entries of a list can be chosen.</summary>
public enum UISelectionMode
{
    SelectSingle = 0,

    /// <summary>One always is, from the first on.</summary>
    Toggle = 1,

    SelectMultiple = 2,

    /// <summary>One at most, and another click on it leaves it chosen.</summary>
    KeepSelected = 3,
}

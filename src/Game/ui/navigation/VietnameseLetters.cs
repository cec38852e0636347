namespace Brevant;

/// <summary>Which letters of Vietnamese differ from each other only by their marks.</summary>
internal static class VietnameseLetters
{
    /// <summary>Those that no keyboard has and that can begin a word.</summary>
    public const string Plain = "ăâđêôơư";

    // One line for each letter, with its tones in one order.
    private static readonly string[] vowels =
        ["aáàảãạ", "ăắằẳẵặ", "âấầẩẫậ", "eéèẻẽẹ", "êếềểễệ", "iíìỉĩị", "oóòỏõọ", "ôốồổỗộ", "ơớờởỡợ", "uúùủũụ", "ưứừửữự", "yýỳỷỹỵ"];

    private static readonly string[] families = ["aăâ", "eê", "i", "oôơ", "uư", "y"];

    /// <summary>The same letter with each other tone, and with other marks and its own tone; none for letters without marks.</summary>
    public static string FindAlike(char letter)
    {
        if (letter is 'd' or 'đ')
            return letter == 'd' ? "đ" : "d";
        if (Array.Find(vowels, vowel => vowel.Contains(letter)) is not { } tones)
            return "";
        var tone = tones.IndexOf(letter);
        var others = from other in families.First(family => family.Contains(tones[0])) where other != tones[0] select vowels.First(vowel => vowel[0] == other)[tone];
        return string.Concat([.. tones.Remove(tone, 1), .. others]);
    }
}

/*
 * Keeps one shared instance, made at first use, whose language starts as ELanguage.EN.
 */
namespace Torvane;

public partial class LocalizeManager
{
    private static LocalizeManager? instance;

    private ELanguage currentLanguage = ELanguage.EN;

    public static LocalizeManager Instance => instance ??= new LocalizeManager();

    public ELanguage CurrentLanguage => currentLanguage;
}

namespace Torvane;

public partial struct LanguageData
{
}

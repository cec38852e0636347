namespace Torvane;

/// <summary>A text of the studio's screens in all their languages.</summary>
public partial class BrevantLocalizeSheetData
{
    public string KEY = "";
    public string EN = "";
    public string TH = "";
    public string VN = "";
    public string PH = "";
}

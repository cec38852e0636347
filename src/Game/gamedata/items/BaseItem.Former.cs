namespace Torvane;

public partial class BaseItem
{
    /// <summary>What it was called before. Saves of that time are read as if it had always had its id.</summary>
    public string formerId = "";

    internal static int FindCurrent(int dataId) =>
        dataId == 0 || GameInstance.Items.ContainsKey(dataId) ? dataId : FindFormer(dataId)?.DataId ?? dataId;

    internal static string FindCurrent(string id) => FindFormer(MakeDataId(id))?.Id ?? id;

    private static BaseItem? FindFormer(int dataId) =>
        GameInstance.Items.Values.FirstOrDefault(item => item.formerId.Length > 0 && MakeDataId(item.formerId) == dataId);
}

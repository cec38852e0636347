namespace Torvane;

public partial struct StorageConvertItemsEntry
{
    public int dataId;
    public int amount;
    public int convertedDataId;
    public int convertedAmount;
}

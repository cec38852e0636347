namespace Torvane;

/// <summary>What each VIP level takes and gives, lowest first; read like a table that another tool has made.</summary>
public class VipTable : RawFile
{
    public VipData[] rows = [];

    public override byte[] Bytes => BinaryRows.Write(rows);
}

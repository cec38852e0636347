/*
 * Hands in a shop's receipt for a bought cash package so that it can be checked; the reply carries
 * a package id and an amount of cash.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestCashPackageBuyValidationMessage : INetRecord
{
    public int dataId;
    public byte platform;
    public string receipt;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(dataId);
        writer.WriteByte(platform);
        writer.WriteString(receipt);
    }

    public void Deserialize(NetReader reader)
    {
        dataId = reader.ReadPackedInt();
        platform = reader.ReadByte();
        // Must be set before ReadString, since a receipt may be longer than the reader's usual
        // limit for text; this raises it to 65535.
        reader.LongestText = ushort.MaxValue; // shops sign a lot
        receipt = reader.ReadString();
    }
}

public partial class ResponseCashPackageBuyValidationMessage : ResponseMessageWithData
{
    public int dataId;
    public int cash;
}

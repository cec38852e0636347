/*
 * Turns lists of rows into MS-NRBF bytes and back, for row classes whose public instance fields
 * are all int. TryRead lets NrbfDecoder parse the stream, then copies each record's members into a
 * new T by field name. Write puts out the records one by one, in the layout of a serialised
 * List<T>, and ties them together by object ids. Both get their columns from FieldsOf, so renaming
 * a field of a row class changes what can be read.
 */
using System.Formats.Nrbf;
using System.Reflection;
using System.Runtime.Serialization;

namespace Torvane;

/// <summary>
/// Tables in the format in which .NET used to serialise its objects (MS-NRBF): a list of records whose members are whole
/// numbers. Only their values are taken; the names of classes in the file create nothing.
/// </summary>
internal static class BinaryRows
{
    /// <summary>
    /// Library, List and Items are object ids within the stream. Rows take the ids after Items, so
    /// the first row is 4, the second 5.
    /// </summary>
    private const int Library = 2;
    private const int List = 1;
    private const int Items = 3;
    /// <summary>
    /// The format's codes for a member's type: a class from a named library, and a 32-bit integer.
    /// </summary>
    private const byte Class = 4;
    private const byte Whole = 8;

    public static bool TryRead<T>(byte[] bytes, out List<T> rows) where T : new()
    {
        rows = [];
        try
        {
            var list = NrbfDecoder.DecodeClassRecord(new MemoryStream(bytes));
            var items = (SZArrayRecord<SerializationRecord>)list.GetArrayRecord("_items")!;
            // A list's array is usually longer than the list: with 5 rows in room for 8, _size is
            // 5 and only the first 5 entries are read.
            var count = list.GetInt32("_size");
            // The rest of the list's room is empty. It takes no space in the file, so it could be given as any size.
            if (count < 0 || count > items.Length || items.Length > bytes.Length)
                return false;
            var fields = FieldsOf(typeof(T));
            foreach (var item in items.GetArray().AsSpan(0, count))
            {
                // Boxed on purpose: SetValue would change only a temporary copy if T were a
                // struct.
                object row = new T();
                foreach (var field in fields)
                    field.SetValue(row, ((ClassRecord)item!).GetInt32(field.Name));
                rows.Add((T)row);
            }
            return true;
        }
        catch (Exception error) when (error is SerializationException or IOException or ArgumentException or InvalidOperationException
            or InvalidCastException or NotSupportedException or KeyNotFoundException or FormatException or NullReferenceException)
        {
            // Damaged or foreign input ends here, as does a record without one of T's fields. Rows
            // read before the failure may still be in the list, so only the result tells whether
            // it counts.
            return false;
        }
    }

    public static byte[] Write<T>(IReadOnlyList<T> rows)
    {
        var fields = FieldsOf(typeof(T));
        var bytes = new MemoryStream();
        using var to = new BinaryWriter(bytes);
        Begin(0, List, -1, 1, 0);
        Begin(12, Library);
        to.Write(typeof(T).Assembly.GetName().Name!);

        Begin(4, List);
        to.Write($"System.Collections.Generic.List`1[[{typeof(T).FullName}]]");
        Names("_items", "_size", "_version");
        to.Write([Class, 0, 0]);
        to.Write(typeof(T).FullName + "[]");
        to.Write(Library);
        to.Write([Whole, Whole]);
        // The values of the three members named above: a reference to the array, the row count and
        // a version of 0.
        Begin(9, Items, rows.Count, 0);

        Begin(7, Items);
        to.Write((byte)0);
        to.Write(1);
        to.Write(rows.Count);
        to.Write(Class);
        to.Write(typeof(T).FullName!);
        to.Write(Library);
        // The array holds only references; three rows give the ids 4, 5 and 6, which the records
        // below must carry in the same order.
        for (var i = 0; i < rows.Count; i++)
            Begin(9, Items + 1 + i);

        for (var i = 0; i < rows.Count; i++)
        {
            // The first one also says what all are like.
            Begin(i == 0 ? (byte)5 : (byte)1, Items + 1 + i);
            // Later rows name the id of the first row, Items + 1, instead of repeating the layout,
            // so the first must come before them.
            if (i == 0)
            {
                to.Write(typeof(T).FullName!);
                Names([.. fields.Select(field => field.Name)]);
                to.Write(new byte[fields.Length]);
                to.Write([.. Enumerable.Repeat(Whole, fields.Length)]);
                to.Write(Library);
            }
            else
                to.Write(Items + 1);
            foreach (var field in fields)
                to.Write((int)field.GetValue(rows[i])!);
        }
        to.Write((byte)11);
        return bytes.ToArray();

        void Begin(byte record, params ReadOnlySpan<int> numbers)
        {
            to.Write(record);
            foreach (var number in numbers)
                to.Write(number);
        }

        void Names(params string[] names)
        {
            to.Write(names.Length);
            Array.ForEach(names, to.Write);
        }
    }

    /// <summary>
    /// Reflection promises no order of fields. Write uses one array for names and values, and
    /// TryRead goes by name, so none is needed.
    /// </summary>
    private static FieldInfo[] FieldsOf(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.Public);
}

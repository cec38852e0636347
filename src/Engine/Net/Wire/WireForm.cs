/*
 * Finds, for any supported type, the pair of delegates that writes and reads it. The first use of
 * WireForm<T> asks WireForms.Of, which looks in the table of simple types and then builds a pair
 * for enums, arrays, records, lists or maps by reflection. Later uses go straight to the two
 * static fields. Containers call WireForm again for their elements, so nested types are resolved
 * in the same way.
 */
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.Net;

/// <summary>How values of one type travel where the layer writes them by itself. Found once for each type.</summary>
public static class WireForm<T>
{
    public static readonly Action<NetWriter, T> Write;
    public static readonly Func<NetReader, T> Read;

    /// <summary>
    /// Runs once for each T. If Of throws, the first use fails with a TypeInitializationException,
    /// and so does each later use of that T.
    /// </summary>
    static WireForm() => (Write, Read) = ((Action<NetWriter, T>, Func<NetReader, T>))WireForms.Of(typeof(T));
}

internal static class WireForms
{
    /// <summary>
    /// Each pair must mirror itself: the reader has to take exactly the bytes that the writer put
    /// down, or everything after it is misread. Whole numbers above one byte go packed here, unlike
    /// in the fixed methods such as WriteInt.
    /// </summary>
    private static readonly Dictionary<Type, object> simple = new()
    {
        [typeof(bool)] = Form<bool>((writer, value) => writer.WriteBool(value), reader => reader.ReadBool()),
        [typeof(byte)] = Form<byte>((writer, value) => writer.WriteByte(value), reader => reader.ReadByte()),
        [typeof(sbyte)] = Form<sbyte>((writer, value) => writer.WriteSByte(value), reader => reader.ReadSByte()),
        [typeof(short)] = Form<short>((writer, value) => writer.WritePackedShort(value), reader => reader.ReadPackedShort()),
        [typeof(ushort)] = Form<ushort>((writer, value) => writer.WritePackedUShort(value), reader => reader.ReadPackedUShort()),
        [typeof(int)] = Form<int>((writer, value) => writer.WritePackedInt(value), reader => reader.ReadPackedInt()),
        [typeof(uint)] = Form<uint>((writer, value) => writer.WritePackedUInt(value), reader => reader.ReadPackedUInt()),
        [typeof(long)] = Form<long>((writer, value) => writer.WritePackedLong(value), reader => reader.ReadPackedLong()),
        [typeof(ulong)] = Form<ulong>((writer, value) => writer.WritePackedULong(value), reader => reader.ReadPackedULong()),
        [typeof(float)] = Form<float>((writer, value) => writer.WriteFloat(value), reader => reader.ReadFloat()),
        [typeof(double)] = Form<double>((writer, value) => writer.WriteDouble(value), reader => reader.ReadDouble()),
        [typeof(string)] = Form<string?>((writer, value) => writer.WriteString(value), reader => reader.ReadString()),
        [typeof(DateTime)] = Form<DateTime>((writer, value) => writer.WriteDateTime(value), reader => reader.ReadDateTime()),
        [typeof(Vector2)] = Form<Vector2>((writer, value) => writer.WriteVector2(value), reader => reader.ReadVector2()),
        [typeof(Vector3)] = Form<Vector3>((writer, value) => writer.WriteVector3(value), reader => reader.ReadVector3()),
        [typeof(Quaternion)] = Form<Quaternion>((writer, value) => writer.WriteQuaternion(value), reader => reader.ReadQuaternion()),
    };

    public static object Of(Type type)
    {
        if (simple.TryGetValue(type, out var found))
            return found;
        if (type.IsEnum)
            return Make(nameof(Enumeration), type, Enum.GetUnderlyingType(type));
        if (type.IsArray)
            return Make(nameof(Array), type.GetElementType()!);
        // Covers byte[] and int[] too: they go as a four-byte count and single elements, not in
        // the layouts of WriteByteBlock and WriteIntArray.
        if (type.IsAssignableTo(typeof(INetRecord)) && !type.IsAbstract)
            return Make(nameof(Record), type);
        // Only List itself matches, not a class derived from it. An element type without a form
        // isn't noticed here but when the first element is written or read.
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Make(nameof(List), type.GetGenericArguments());
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return Make(nameof(Map), type.GetGenericArguments());
        throw new NotSupportedException($"{type} has no form on the wire; make it a record ({nameof(INetRecord)})");
    }

    /// <summary>
    /// Finds the maker by its name, so each maker's name must stay unique among the private static
    /// methods here. The result is a boxed tuple that WireForm&lt;T&gt; casts back, so its delegate
    /// types must match T exactly.
    /// </summary>
    private static object Make(string maker, params Type[] types) =>
        typeof(WireForms).GetMethod(maker, BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(types).Invoke(null, null)!;

    private static (Action<NetWriter, T>, Func<NetReader, T>) Form<T>(Action<NetWriter, T> write, Func<NetReader, T> read) => (write, read);

    /// <summary>
    /// Reinterprets the enum as its underlying number without boxing, which works because both have
    /// the same size. SyncListOperation.Set thus travels as the single byte 4.
    /// </summary>
    private static object Enumeration<T, TNumber>() =>
        Form<T>(
            (writer, value) => WireForm<TNumber>.Write(writer, Unsafe.As<T, TNumber>(ref value)),
            reader =>
            {
                var number = WireForm<TNumber>.Read(reader);
                return Unsafe.As<TNumber, T>(ref number);
            });

    /// <summary>
    /// A null record is written as a new one, so the reader gets an object, never null. The type
    /// needs a public constructor without parameters, or MakeGenericMethod fails.
    /// </summary>
    private static object Record<T>() where T : INetRecord, new() =>
        Form<T>((writer, value) => writer.WriteRecord(value), reader => reader.ReadRecord<T>());

    private static object Array<T>() => Form<T[]>((writer, value) => writer.WriteList(value), reader => reader.ReadArray<T>());

    private static object List<T>() => Form<List<T>>((writer, value) => writer.WriteList(value), reader => reader.ReadList<T>());

    /// <summary>
    /// A null map comes back empty. If a key arrives twice, its last value stays.
    /// </summary>
    private static object Map<TKey, TValue>() where TKey : notnull =>
        Form<Dictionary<TKey, TValue>>((writer, value) => writer.WriteMap(value), reader => reader.ReadMap<TKey, TValue>());
}

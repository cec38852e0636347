/*
 * Fills messages with made-up values for types that are known only at run time. Write has Make
 * build a value and passes it to the Write delegate of that type's WireForm. Make goes down
 * through lists and records and hands on each field's name, from which MakeNumber tells a count
 * from an id. IsMad switches from values that the running server knows to extreme ones. The random
 * choices come from one seeded generator, so they depend on the seed and on the order of calls.
 */
using System.Collections;
using System.Reflection;
using Engine.Net;

namespace Cheats;

/// <summary>Makes up what messages carry: values that mean something here, or the worst ones of their kind.</summary>
internal sealed class Forger(BaseGameNetworkManager server, int seed)
{
    private const BindingFlags All = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    // Everything that the game knows by a number; what is added to it joins by itself.
    private readonly int[] knownIds =
    [
        .. typeof(GameInstance).GetFields(All)
            .Where(field => field.FieldType.IsAssignableTo(typeof(IDictionary)) && field.FieldType.GetGenericArguments() is [var key, _] && key == typeof(int))
            .SelectMany(field => ((IDictionary)field.GetValue(null)!).Keys.Cast<int>()),
    ];

    private readonly Random random = new(seed);

    public bool IsMad { get; set; }

    /// <summary>
    /// DynamicInvoke wraps what the delegate throws in a TargetInvocationException, which is why
    /// that type is caught. Bytes written before the failure stay in the writer, and the noise
    /// follows them.
    /// </summary>
    public void Write(NetWriter writer, Type type, string name)
    {
        try
        {
            ((Delegate)typeof(WireForm<>).MakeGenericType(type).GetField("Write")!.GetValue(null)!).DynamicInvoke(writer, Make(type, name, 0));
        }
        catch (TargetInvocationException)
        {
            writer.WriteRaw(MakeNoise()); // the record can't be so; what came of it is nonsense enough
        }
    }

    /// <summary>
    /// Gives 0 to 59 bytes, so the noise can also be empty.
    /// </summary>
    public byte[] MakeNoise()
    {
        var noise = new byte[random.Next(60)];
        random.NextBytes(noise);
        return noise;
    }

    /// <summary>
    /// The order of the cases counts: bool, float and double are primitive too and must be taken
    /// out before MakeNumber, and List&lt;&gt; before the other generic types, which are left as
    /// their constructor makes them.
    /// </summary>
    private object Make(Type type, string name, int depth)
    {
        if (type == typeof(string))
            return MakeText();
        if (type == typeof(bool))
            return random.Next(2) == 0;
        if (type == typeof(float))
            return IsMad ? Pick(float.MaxValue, float.MinValue, 1e-30f, -1f) : random.NextSingle() * 2;
        if (type == typeof(double))
            return IsMad ? double.MaxValue : random.NextDouble();
        if (type == typeof(DateTime))
            return IsMad ? DateTime.MaxValue : DateTime.UtcNow;
        if (type == typeof(Vector2))
            return new Vector2(MakeCoordinate(), MakeCoordinate());
        if (type == typeof(Vector3))
            return IsMad ? new Vector3(MakeCoordinate(), MakeCoordinate(), MakeCoordinate()) : PickObject().Transform.Position;
        if (type == typeof(Quaternion))
            return IsMad ? new Quaternion(0, 0, 0, 0) : Quaternion.Identity;
        // A mad value from 0 to 255 may have no name in the enum; otherwise one of the defined
        // values is taken.
        if (type.IsEnum)
            return Enum.ToObject(type, IsMad ? random.Next(256) : Convert.ToInt64(Pick([.. Enum.GetValues(type).Cast<object>()])));
        if (type.IsPrimitive)
            return MakeNumber(type, name);
        if (type.IsArray || type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return MakeList(type, name, depth);
        if (type.IsGenericType)
            return Activator.CreateInstance(type)!;
        // Held as an object, a struct stays boxed, so SetValue fills this very copy.
        var record = Activator.CreateInstance(type)!;
        // Records at depths 0 to 3 are filled and deeper ones stay as constructed, which ends the
        // recursion for a record that contains its own kind.
        if (depth > 3)
            return record;
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            field.SetValue(record, Make(field.FieldType, field.Name, depth + 1));
        return record;
    }

    private object MakeList(Type type, string name, int depth)
    {
        var entry = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        var made = Array.CreateInstance(entry, IsMad ? Pick(0, 1, 900) : random.Next(1, 4));
        for (var i = 0; i < made.Length; i++)
            made.SetValue(Make(entry, name, depth + 1), i);
        return type.IsArray ? made : Activator.CreateInstance(type, made)!;
    }

    /// <summary>
    /// A uint becomes the id of a spawned object. An int whose name contains none of the words,
    /// such as "dataId", is a known id three times out of four and otherwise 0 to 7; "maxAmount"
    /// gets 0 to 19.
    /// </summary>
    private object MakeNumber(Type type, string name)
    {
        long number;
        if (IsMad)
            number = Pick(0, -1, 1, long.MaxValue, long.MinValue, int.MaxValue, int.MinValue, 255, 65535);
        else if (type == typeof(uint))
            number = PickObject().ObjectId;
        else if (type != typeof(int) || Means(name, "index", "amount", "count", "gold", "cash", "level", "place", "slot", "times"))
            number = random.Next(20);
        else
            number = random.Next(4) == 0 ? random.Next(8) : Pick(knownIds);
        // No numeric type takes in both long and ulong, so each arm is boxed as its own type.
        // Without the UInt64 arm they would all widen to long, which SetValue can't put into a
        // smaller field.
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Byte => (byte)number,
            TypeCode.SByte => (sbyte)number,
            TypeCode.Int16 => (short)number,
            TypeCode.UInt16 => (ushort)number,
            TypeCode.Int32 => (int)number,
            TypeCode.UInt32 => (uint)number,
            TypeCode.UInt64 => (ulong)number,
            _ => number,
        };
    }

    private string MakeText()
    {
        if (IsMad)
            return Pick("", "'; drop table users; --", "../../x", new string('\n', 900), new string('a', 4000), "\0\u202e😀{0}<color=#");
        // At least one player must be on the server, because Pick can't choose from an empty
        // array.
        var player = Pick([.. server.ServerUserHandlers!.GetPlayerCharacters()]);
        var things = player.NonEquipItems;
        return random.Next(3) switch
        {
            0 => player.Id,
            1 => player.CharacterName,
            _ => things.Count == 0 ? "1" : things[random.Next(things.Count)].id,
        };
    }

    private float MakeCoordinate() => IsMad ? Pick(float.MaxValue, -1e9f, 0) : random.NextSingle() * 100;

    // Half of the time one of the players' own, because there are so many beasts and trees.
    private NetworkIdentity PickObject()
    {
        var objects = server.Assets.SpawnedObjects.ToArray();
        var owned = Array.FindAll(objects, identity => !identity.IsOwnedByServer);
        return Pick(owned.Length > 0 && random.Next(2) == 0 ? owned : objects);
    }

    private T Pick<T>(params T[] choice) => choice[random.Next(choice.Length)];

    private static bool Means(string name, params string[] words) => Array.Exists(words, word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
}

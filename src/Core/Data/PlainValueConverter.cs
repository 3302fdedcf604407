using System.Globalization;

namespace Zelva.Core;

/// <summary>Numbers, booleans, strings, dates and enums (by number).</summary>
sealed class PlainValueConverter : DataConverter
{
    public override bool CanProcess(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsEnum || type == typeof(object) || Type.GetTypeCode(type) is not (TypeCode.Object or TypeCode.DBNull or TypeCode.Decimal or TypeCode.Char);
    }

    public override DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType)
    {
        data = instance switch
        {
            string text => text,
            bool truth => truth,
            float number => (double)number,
            double number => number,
            DateTime time => time.ToString("o", CultureInfo.InvariantCulture),
            ulong number => unchecked((long)number),
            Enum or IConvertible => Convert.ToInt64(instance, CultureInfo.InvariantCulture),
            _ => DataTree.Null,
        };
        return data.IsNull ? DataResult.Fail($"{instance.GetType()} is no plain value") : DataResult.Success;
    }

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        var type = Nullable.GetUnderlyingType(storageType) ?? storageType;
        if (Read(data, type) is not { } value) return DataResult.Fail($"Expected {type.Name} in ", data);
        instance = value;
        return DataResult.Success;
    }

    static object? Read(DataTree data, Type type)
    {
        if (type.IsEnum) return data.AsInt64 is { } number ? ReadEnum(type, number) : null;
        return Type.GetTypeCode(type) switch
        {
            TypeCode.String => data.AsString,
            TypeCode.Boolean => data.AsBoolean,
            TypeCode.Single => (float?)data.AsDouble,
            TypeCode.Double => data.AsDouble,
            TypeCode.DateTime => DateTime.TryParse(data.AsString, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : null,
            TypeCode.Int32 => Whole(data) is { } n && n == (int)n ? (int)n : null,
            // Save files hold signed 32-bit numbers: a large unsigned one is read as negative.
            TypeCode.UInt32 => Whole(data) is { } n && n is >= int.MinValue and <= uint.MaxValue ? unchecked((uint)n) : null,
            TypeCode.Int64 => Whole(data),
            TypeCode.UInt64 => Whole(data) is { } n ? unchecked((ulong)n) : null,
            TypeCode.Int16 => Whole(data) is { } n && n == (short)n ? (short)n : null,
            TypeCode.UInt16 => Whole(data) is { } n && n == (ushort)n ? (ushort)n : null,
            TypeCode.Byte => Whole(data) is { } n && n == (byte)n ? (byte)n : null,
            TypeCode.SByte => Whole(data) is { } n && n == (sbyte)n ? (sbyte)n : null,
            TypeCode.Object => ReadFree(data),
            _ => null,
        };
    }

    static long? Whole(DataTree data) =>
        data.AsInt64 ?? (data.AsDouble is { } real && Math.Abs(real) < 1L << 53 ? (long)real : null);

    // Rejects undefined values: code may have no case for them.
    static object? ReadEnum(Type type, long number)
    {
        object value = Enum.ToObject(type, number);
        return type.IsDefined(typeof(FlagsAttribute), false) || Enum.IsDefined(type, value) ? value : null;
    }

    // For fields of type object: integers are read as int and others as float, unless they need 64 bits.
    static object? ReadFree(DataTree data) => data.Kind switch
    {
        DataKind.Int64 => data.AsInt is { } small ? (object)small : data.AsInt64,
        DataKind.Double => data.AsDouble is { } real && ((float)real == real || double.IsNaN(real)) ? (object)(float)real : data.AsDouble,
        DataKind.Boolean => data.AsBoolean,
        _ => data.AsString,
    };
}

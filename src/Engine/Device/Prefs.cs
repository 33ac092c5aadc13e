/*
 * Keeps one typed entry per key in a static dictionary and mirrors it to a JSON file. Setting the
 * file path clears the dictionary and loads the file; from then on getters and setters touch only
 * the dictionary, and a setter that alters something raises a flag. Flush does nothing until that
 * flag is up and a path is set, then writes the whole dictionary at once. Values set before the
 * path is given are lost, so the path has to come first.
 */
using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values that outlive the program. Reads and writes are in memory; the file is swapped at the end of a frame.</summary>
public static class Prefs
{
    private const double SecondsBetweenWrites = 1;

    /// <summary>
    /// The member names are the property names in the file, and reading demands each of them: after
    /// a member is added or renamed, files written before count as damaged.
    /// </summary>
    private enum Kind
    {
        Int,
        Float,
        Text,
    }

    /// <summary>
    /// Fields that the kind doesn't use hold 0 or "", so that comparing two entries compares kind
    /// and value alone.
    /// </summary>
    private readonly record struct Entry(Kind Kind, int Int, float Float, string Text);

    private static readonly Dictionary<string, Entry> Values = new(StringComparer.Ordinal);

    private static string? file;
    private static bool changed;
    private static bool isTold;
    /// <summary>
    /// Minus infinity makes the time since the last write infinite, so the first flush needn't
    /// wait.
    /// </summary>
    private static double lastWrite = double.NegativeInfinity;

    /// <summary>Null keeps them in memory only. Setting it drops what is in memory and reads the file.</summary>
    public static string? File
    {
        get => file;
        set
        {
            // Has to come before the assignment, because it sets the path to null as well.
            Reset();
            file = value;
            if (file is not null)
                Read(file);
        }
    }

    /// <summary>A value of another kind counts as absent.</summary>
    public static int GetInt(string key, int otherwise = 0) =>
        Values.TryGetValue(key, out var entry) && entry.Kind == Kind.Int ? entry.Int : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        Values.TryGetValue(key, out var entry) && entry.Kind == Kind.Float ? entry.Float : otherwise;

    public static string GetText(string key, string otherwise = "") =>
        Values.TryGetValue(key, out var entry) && entry.Kind == Kind.Text ? entry.Text : otherwise;

    public static void SetInt(string key, int value) => Set(key, new Entry(Kind.Int, value, 0, ""));
    public static void SetFloat(string key, float value) => Set(key, new Entry(Kind.Float, 0, value, ""));
    public static void SetText(string key, string value) => Set(key, new Entry(Kind.Text, 0, 0, value ?? ""));
    /// <summary>
    /// True for a key of whatever kind: after SetInt("a", 3) this holds for "a", yet GetText("a")
    /// gives its fallback.
    /// </summary>
    public static bool Has(string key) => Values.ContainsKey(key);
    /// <summary>
    /// An absent key leaves the flag as it was, so no write follows from it.
    /// </summary>
    public static void Delete(string key) => changed |= Values.Remove(key);

    internal static void Flush(bool force = false)
    {
        if (!changed || file is null || (!force && Clock.RealTime - lastWrite < SecondsBetweenWrites))
            return;
        // Taken before the attempt, so a failed write also waits out the interval instead of being
        // repeated on each call.
        lastWrite = Clock.RealTime;
        try
        {
            WholeFile.Write(file, Write);
            // Reached only when the write didn't throw; after a failure the flag stays up and the
            // next flush tries again.
            changed = isTold = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It is tried again each second.
            if (!isTold)
                Log.Error($"the preferences can't be written yet: {e.Message}");
            isTold = true;
        }
    }

    internal static void Reset()
    {
        Values.Clear();
        file = null;
        changed = isTold = false;
        lastWrite = double.NegativeInfinity;
    }

    private static void Set(string key, Entry entry)
    {
        // Setting an equal value costs no write. NaN equals NaN in this comparison, so storing it
        // repeatedly is no change either.
        if (Values.TryGetValue(key, out var old) && old == entry)
            return;
        Values[key] = entry;
        changed = true;
    }

    /// <summary>One object for each kind. Floats are written as text, which keeps all their bits and the odd ones.</summary>
    private static void Write(Stream stream)
    {
        using var writer = new Utf8JsonWriter(stream, new JsonWriterOptions { Indented = true });
        writer.WriteStartObject();
        foreach (var kind in Enum.GetValues<Kind>())
        {
            writer.WriteStartObject(kind.ToString());
            // Ordinal order makes the same values give the same file, whatever order they were set
            // in. With only "a" = 3 it holds "a" under Int, and empty objects under Float and
            // Text.
            foreach (var (key, entry) in Values.Where(v => v.Value.Kind == kind).OrderBy(static v => v.Key, StringComparer.Ordinal))
            {
                if (kind == Kind.Int)
                    writer.WriteNumber(key, entry.Int);
                else
                    writer.WriteString(key, kind == Kind.Text ? entry.Text : entry.Float.ToString("R", CultureInfo.InvariantCulture));
            }
            writer.WriteEndObject();
        }
        writer.WriteEndObject();
    }

    private static void Read(string path)
    {
        if (!System.IO.File.Exists(path))
            return;
        try
        {
            using var document = JsonDocument.Parse(System.IO.File.ReadAllBytes(path));
            foreach (var kind in Enum.GetValues<Kind>())
            {
                // Fills the dictionary directly, not through Set, so that loading doesn't count as
                // a change.
                foreach (var item in document.RootElement.GetProperty(kind.ToString()).EnumerateObject())
                    Values[item.Name] = ToEntry(kind, item.Value);
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException or FormatException)
        {
            // Entries read before the damage was met go too: a file counts as a whole or not at
            // all.
            Values.Clear();
            SetAside(path, e.Message);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the preferences can't be read: {e.Message}");
        }
    }

    /// <summary>
    /// A number out of range, a wrong JSON type or text that is no float throws here, and Read then
    /// treats the file as damaged.
    /// </summary>
    private static Entry ToEntry(Kind kind, JsonElement value) => kind switch
    {
        Kind.Int => new Entry(kind, value.GetInt32(), 0, ""),
        Kind.Float => new Entry(kind, 0, float.Parse(value.GetString() ?? "", NumberStyles.Float, CultureInfo.InvariantCulture), ""),
        _ => new Entry(kind, 0, 0, value.GetString() ?? ""),
    };

    /// <summary>Keeps a damaged file for whoever wants to look at it; the program starts with none.</summary>
    private static void SetAside(string path, string reason)
    {
        string aside = path + ".damaged";
        Log.Error($"the preferences are damaged and were moved to {Path.GetFileName(aside)}: {reason}");
        try
        {
            // Only the latest damaged file is kept; an earlier one of that name is replaced.
            System.IO.File.Move(path, aside, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the damaged preferences can't be moved: {e.Message}");
        }
    }
}

/*
 * Keeps each chat channel's messages in the preferences, one entry per field, under keys made of
 * channel, slot and field for the current player and server. Saving a list writes its length and
 * then its slots; loading limits that length and collects the slots that can be read. The language
 * index is a separate entry that saving messages doesn't touch, so callers must set it themselves.
 * Composing any of these keys throws before a login.
 */
using System.Globalization;

namespace Morvex;

/// <summary>The last messages of each chat channel, saved on this device.</summary>
public static partial class LocalPlayer
{
    static string ChatKey(ChatChannel channel, int index, string field) =>
        KeyWithServerAndUserID($"CachedChatInfo.{channel}.{index}.{field}");

    static string ChatCountKey(ChatChannel channel) => KeyWithServerAndUserID($"CachedChatInfoCount.{channel}");

    public static int GetCachedChatInfoCount(ChatChannel channel) => Store.GetInt(ChatCountKey(channel));

    public static void SetCachedChatInfoCount(ChatChannel channel, int count) => Store.Set(ChatCountKey(channel), count);

    static string ChatLanguageKey(ChatChannel channel) => KeyWithServerAndUserID($"CachedChatLanguage.{channel}");

    /// <summary>Language index of the saved messages, or -1 if unknown.</summary>
    public static int GetChatLanguage(ChatChannel channel) => Store.GetInt(ChatLanguageKey(channel), -1);

    public static void SetChatLanguage(ChatChannel channel, int language) => Store.Set(ChatLanguageKey(channel), language);

    /// <summary>
    /// SaidTime decides whether a slot holds a message: if its text isn't a whole number, the
    /// result is null and the other fields aren't read.
    /// </summary>
    public static ChatInfo? GetCachedChatInfo(ChatChannel channel, int index) =>
        !long.TryParse(
            Store.GetText(ChatKey(channel, index, "SaidTime")),
            NumberStyles.Integer,
            CultureInfo.InvariantCulture,
            out long ticks
        )
            ? null
            : new()
            {
                GamerID = Store.GetInt(ChatKey(channel, index, "GamerID")),
                Content = Store.GetText(ChatKey(channel, index, "Content")),
                ExpressionID = Store.GetInt(ChatKey(channel, index, "ExpressionID")),
                SaidTimeInTicks = ticks,
            };

    public static void SetCachedChatInfo(ChatChannel channel, int index, ChatInfo? message)
    {
        if (message == null)
        {
            Log.Error("wanna save ChatInfo is null");
            return;
        }
        Store.Set(ChatKey(channel, index, "GamerID"), message.GamerID);
        Store.Set(ChatKey(channel, index, "Content"), message.Content);
        Store.Set(ChatKey(channel, index, "ExpressionID"), message.ExpressionID);
        // The culture must match the one that GetCachedChatInfo parses with.
        Store.Set(ChatKey(channel, index, "SaidTime"), message.SaidTimeInTicks.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Returns the saved messages, without unreadable ones.</summary>
    public static ChatInfo[] GetCachedChatInfos(ChatChannel channel) =>
        [
            .. Enumerable
                .Range(0, Math.Clamp(GetCachedChatInfoCount(channel), 0, ChatMgr._localCachedChatCount))
                .Select(index => GetCachedChatInfo(channel, index))
                .OfType<ChatInfo>(),
        ];

    /// <summary>
    /// Slots past the new length aren't erased, only hidden by the count: after saving 5 messages
    /// and then 3, slots 3 and 4 keep old data, but loading stops at slot 2.
    /// </summary>
    public static void SetCachedChatInfos(ChatChannel channel, IReadOnlyList<ChatInfo?> messages)
    {
        SetCachedChatInfoCount(channel, messages.Count);
        for (int i = 0; i < messages.Count; i++)
            SetCachedChatInfo(channel, i, messages[i]);
    }
}

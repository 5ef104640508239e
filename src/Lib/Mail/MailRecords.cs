namespace Morvex.Lib;

/// A mail as it was written.
[ProtoContract]
public sealed class GMMail
{
    [ProtoMember(1)]
    public int ID { get; set; }

    [ProtoMember(2)]
    public string Title { get; set; } = "";

    [ProtoMember(3)]
    public string Content { get; set; } = "";

    [ProtoMember(4)]
    public List<GamerCommand> AttachedList { get; set; } = [];

    [ProtoMember(5)]
    public DateTime SendTime { get; set; }

    /// The date shown, which also orders the mailbox.
    [ProtoMember(6)]
    public DateTime ValidTime { get; set; }

    [ProtoMember(7)]
    public DateTime ExpiredTime { get; set; }

    /// Empty: for everyone.
    [ProtoMember(8)]
    public List<int> RecvUserList { get; set; } = [];

    [ProtoMember(9)]
    public List<string> TitleMultiLang { get; set; } = [];

    [ProtoMember(10)]
    public List<string> ContentMultiLang { get; set; } = [];

    public bool ContainsUser(int userID) => RecvUserList.Count == 0 || RecvUserList.Contains(userID);
}

/// A mail in the player's mailbox.
[ProtoContract]
public sealed class MailInfo
{
    [ProtoMember(1, IsRequired = true)]
    public GMMail Content { get; set; } = new();

    /// The smallest date while unread, or while the attachments wait.
    [ProtoMember(2)]
    public DateTime ReadDatetime { get; set; }

    [ProtoMember(3)]
    public DateTime RecvAttachedDatetime { get; set; }

    public int MailID => Content.ID;
    public DateTime SendTime => Content.SendTime;
    public DateTime ValidTime => Content.ValidTime;
    public DateTime ExpiredTime => Content.ExpiredTime;
    public DateTime ValidTimeInLocal => DeviceClock.Instance.ToLocal(ValidTime);
    public bool IsExpired => SystemClock.UtcNow > ExpiredTime;
    public bool IsAttachedListNullOrEmpty => Content.AttachedList.Count == 0;
    public bool HaveRead => ReadDatetime != DateTime.MinValue;
    public bool HaveRecvAttached => RecvAttachedDatetime != DateTime.MinValue;

    /// Nothing in it waits for the player any more.
    public bool IsOpened => IsAttachedListNullOrEmpty ? HaveRead : HaveRecvAttached;

    public void SetRead() => ReadDatetime = SystemClock.UtcNow;

    public void SetRecvAttached() => RecvAttachedDatetime = SystemClock.UtcNow;
}

/// A change of one mail's state.
[ProtoContract]
public sealed class MailState
{
    [ProtoMember(1)]
    public int MailID { get; set; }

    [ProtoMember(2)]
    public DateTime ReadDatetime { get; set; }

    [ProtoMember(3)]
    public DateTime RecvAttachedDatetime { get; set; }

    public bool HasDeleted { get; set; }
    public bool HaveRead => ReadDatetime != DateTime.MinValue;
    public bool HaveRecvAttached => RecvAttachedDatetime != DateTime.MinValue;

    public void SetRead() => ReadDatetime = SystemClock.UtcNow;

    public void SetRecvAttached() => RecvAttachedDatetime = SystemClock.UtcNow;
}

using System.Text.Json.Serialization;
using Morvex.Lib;

namespace Morvex.Lib
{
    public enum ServerStatus
    {
        Close,
        Open,
    }

    /// <summary>A game server to choose from.</summary>
    [ProtoContract]
    public sealed class ClientServerInfo
    {
        /// <summary>Value of <see cref="Language"/> for a server that leaves the language to the player.</summary>
        public const string PlayersLanguage = "player";

        [ProtoMember(1)]
        public string Name { get; set; } = "";

        [ProtoMember(2)]
        public string IP { get; set; } = "";

        [ProtoMember(3)]
        public int Port { get; set; }

        [ProtoMember(4)]
        public bool IsRecommend { get; set; }

        [ProtoMember(5)]
        public ServerStatus Status { get; set; }

        [ProtoMember(6)]
        public int DisplayOrder { get; set; }

        [ProtoMember(7)]
        public string ID { get; set; } = "";

        [ProtoMember(8)]
        public string ClientIP { get; set; } = "";

        /// <summary>The language to switch to on entering this server. If empty, the server's id decides.</summary>
        [ProtoMember(9)]
        public string Language { get; set; } = "";
    }

    /// <summary>An announcement on the server list.</summary>
    [ProtoContract]
    public record NoticeInfo
    {
        [ProtoMember(1)]
        public int ID { get; set; }

        [ProtoMember(2)]
        public string Title { get; set; } = "";

        [ProtoMember(3)]
        public string Content { get; set; } = "";

        [ProtoMember(4)]
        public DateTime CreateDatetime { get; set; }

        [ProtoMember(5)]
        public DateTime ValidDatetime { get; set; }

        [ProtoMember(6)]
        public string Channel { get; set; } = "";

        [ProtoMember(7)]
        public int Year { get; set; }

        [ProtoMember(8)]
        public int Month { get; set; }

        [ProtoMember(9)]
        public int Day { get; set; }
    }

    /// <summary>Reads and writes the account service's answers without reflection. Keys are the names of the members.</summary>
    [JsonSerializable(typeof(JsonStructs.LoginReturnInfo))]
    [JsonSerializable(typeof(JsonStructs.ClientVersionInfo))]
    public sealed partial class AccountJson : JsonSerializerContext;
}

namespace JsonStructs
{
    /// <summary>The account service's response to a login or registration. The names are the JSON keys.</summary>
    public sealed class LoginReturnInfo
    {
        public bool username_exist { get; set; }
        public bool invitecode_used { get; set; }
        public bool invalid_invitecode { get; set; }
        public bool account_not_exist { get; set; }
        public bool password_wrong { get; set; }

        /// <summary>End of the account's ban, in DateTime ticks.</summary>
        public long forbid_endtime { get; set; }
        public bool isNewUser { get; set; }
        public int id { get; set; }
        public string token { get; set; } = "";
        public ClientServerInfo[] serverlist { get; set; } = [];
        public NoticeInfo[] notices { get; set; } = [];
    }

    public sealed class ClientVersionInfo
    {
        public string version_code { get; set; } = "";

        /// <summary>Download address of a newer client, or empty if there is none.</summary>
        public string client_url { get; set; } = "";

        /// <summary>Base address of the content server, ending in "/".</summary>
        public string bundle_url { get; set; } = "";
    }
}

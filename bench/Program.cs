if (args is ["pictures", var folder, ..]) Pictures.Run(folder, args[2..]);
